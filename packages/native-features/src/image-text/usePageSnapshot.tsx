import { saveSnapshot } from 'platform/src/snapshot/snapshot';
import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { TextPageView, type TextPageViewProps } from './TextPageView';

/** The album's pictures get larger than they were on the screen. */
const SCALE = 2;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

type Drawing = { id: number; index: number; onDrawn: () => void; onFailed: () => void };

/** Makes sharp pictures of pages. The caller places `drawing` beneath what the user sees. */
export function usePageSnapshot(work: Pick<TextPageViewProps, 'pages' | 'config' | 'box'>) {
  const view = useRef<ViewInstance>(null);
  const count = useRef(0);
  const [drawn, setDrawn] = useState<Drawing>();

  async function savePage(index: number, path: string) {
    count.current += 1;
    try {
      await new Promise<void>((resolve, reject) => {
        const onFailed = () => reject(new Error(`The background of page ${index + 1} did not load`));
        setDrawn({ id: count.current, index, onDrawn: resolve, onFailed });
      });
      // What has its place and its picture is on the screen with the frame after the next.
      await nextFrame();
      await nextFrame();
      if (!view.current) throw new Error('The page has gone');
      await saveSnapshot(view.current, path);
    } finally {
      setDrawn(undefined);
    }
  }

  const drawing = drawn ? (
    <View ref={view} collapsable={false} aria-hidden style={styles.drawing}>
      <TextPageView key={drawn.id} {...work} {...drawn} scale={SCALE} />
    </View>
  ) : null;
  return { savePage, drawing };
}

const styles = StyleSheet.create({ drawing: { position: 'absolute', top: 0, left: 0 } });
