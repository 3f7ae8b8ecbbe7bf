import { Platform, RefreshControl, StyleSheet, View } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { usePullResponder } from './usePullResponder';

const OUT_OF_SIGHT = -1000;

/** The place of a list that can be pulled down. */
export function PullArea(props: PullAreaProps) {
  const { canPull, onQuickPull, style, children } = props;
  const { panHandlers } = usePullResponder(props);

  return (
    <View style={style} {...panHandlers}>
      {Platform.OS === 'android' ? (
        // Android's lists claim a quick drag before JavaScript hears of it. The platform's own control sees those.
        <RefreshControl
          enabled={canPull}
          refreshing={false}
          onRefresh={onQuickPull}
          progressViewOffset={OUT_OF_SIGHT}
          style={styles.fill}
        >
          {children}
        </RefreshControl>
      ) : (
        children
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
