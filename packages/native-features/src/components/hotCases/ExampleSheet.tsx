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
  /** Returns why the page can't start from the example. The sheet then shows the reason and stays open. */
  findProblem?: (example: Example) => string | undefined;
  /** Starts from the example. The sheet closes by itself. */
  onAction: (example: Example) => void;
  children: (example: Example) => ReactNode;
};

/** Shows an example of a tool's results, with a button to start from it. */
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

  function start(selected: Example) {
    const problem = findProblem?.(selected);
    if (problem) return showToast(problem);
    onAction(selected);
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
