import { Platform, RefreshControl, StyleSheet, View } from 'react-native';
import type { PullAreaProps } from './PullArea.types';
import { usePullResponder } from './usePullResponder';

const OFF_SCREEN = -1000;

/** Surrounds a list and reports when the user pulls it down. */
export function PullArea(props: PullAreaProps) {
  const { canPull, onQuickPull, style, children } = props;
  const { panHandlers } = usePullResponder(props);

  return (
    <View style={style} {...panHandlers}>
      {Platform.OS === 'android' ? (
        // Android's lists claim a quick pull before JavaScript receives it. Only the system's own control detects those.
        <RefreshControl
          enabled={canPull}
          refreshing={false}
          onRefresh={onQuickPull}
          progressViewOffset={OFF_SCREEN}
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
