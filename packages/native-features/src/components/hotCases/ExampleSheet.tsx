import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { rpx } from '../../core/rpx';
import { LinearButton } from '../LinearButton';
import { BottomSheet } from '../sheets/BottomSheet';
import { useInnerSheet } from '../sheets/useInnerSheet';

export type ExampleSheetHandle<Example> = { show: (example: Example) => void; hide: () => void };

type ExampleSheetProps<Example> = {
  ref?: Ref<ExampleSheetHandle<Example>>;
  actionText: string;
  /** The page starts from the example. The sheet closes by itself. */
  onAction: (example: Example) => void;
  children: (example: Example) => ReactNode;
};

/** Shows an example of what a tool makes, and offers to start from it. */
export function ExampleSheet<Example extends object>({
  ref,
  actionText,
  onAction,
  children,
}: ExampleSheetProps<Example>) {
  const [example, setExample] = useState<Example>();
  const { sheet, hide } = useInnerSheet(ref, setExample);

  return (
    <BottomSheet ref={sheet} label="案例" closeLabel="关闭案例" headerStyle={styles.header}>
      {example ? (
        <View style={styles.body}>
          {children(example)}
          <LinearButton
            text={actionText}
            width="100%"
            style={styles.action}
            onPress={() => {
              onAction(example);
              hide();
            }}
          />
        </View>
      ) : null}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  header: { paddingTop: rpx(24), paddingBottom: 0 },
  body: { flexShrink: 1, paddingHorizontal: rpx(30), paddingBottom: rpx(24) },
  action: { marginTop: rpx(36) },
});
