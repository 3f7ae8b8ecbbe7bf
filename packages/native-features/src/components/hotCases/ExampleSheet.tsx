import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { rpx } from '../../core/theme/rpx';
import { showToast } from '../../core/toast';
import { LinearButton } from '../LinearButton';
import { BottomSheet } from '../sheets/BottomSheet';
import { useForwardedSheet } from '../sheets/useForwardedSheet';

export type ExampleSheetHandle<Example> = { show: (example: Example) => void; hide: () => void };

type ExampleSheetProps<Example> = {
  ref?: Ref<ExampleSheetHandle<Example>>;
  getTitle?: (example: Example) => string;
  actionText: string;
  /** Why the page can't start from the example: the sheet says so and stays. */
  findProblem?: (example: Example) => string | undefined;
  /** The page starts from the example. The sheet closes by itself. */
  onAction: (example: Example) => void;
  children: (example: Example) => ReactNode;
};

/** Shows an example of what a tool makes, and offers to start from it. */
export function ExampleSheet<Example extends object>({
  ref,
  getTitle,
  actionText,
  findProblem,
  onAction,
  children,
}: ExampleSheetProps<Example>) {
  const [example, setExample] = useState<Example>();
  const { sheet, hide } = useForwardedSheet(ref, setExample);

  function start(chosen: Example) {
    const problem = findProblem?.(chosen);
    if (problem) return showToast(problem);
    onAction(chosen);
    hide();
  }

  const title = example && getTitle?.(example);
  return (
    <BottomSheet ref={sheet} title={title} label={title || '案例'} closeLabel="关闭案例" headerStyle={styles.header}>
      {example ? (
        <View style={styles.body}>
          {children(example)}
          <LinearButton text={actionText} width="100%" style={styles.action} onPress={() => start(example)} />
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
