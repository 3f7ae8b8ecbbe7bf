import { saveSnapshot } from 'platform/src/snapshot/snapshot';
import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { TextPageView, type TextPageViewProps } from './TextPageView';

/** Saved images are larger than the page on the screen by this factor. */
const SCALE = 2;

const waitForFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

type Snapshot = { id: number; index: number; onDrawn: () => void; onFailed: () => void };

/** Saves pages as images. The caller renders `snapshotView` and covers it. */
export function usePageSnapshot(pageProps: Pick<TextPageViewProps, 'pages' | 'config' | 'box'>) {
  const view = useRef<ViewInstance>(null);
  const lastId = useRef(0);
  const [snapshot, setSnapshot] = useState<Snapshot>();

  async function savePage(index: number, path: string) {
    lastId.current += 1;
    try {
      await new Promise<void>((resolve, reject) => {
        const onFailed = () => reject(new Error(`The background of page ${index + 1} could not be loaded`));
        setSnapshot({ id: lastId.current, index, onDrawn: resolve, onFailed });
      });
      // The page appears on the screen up to two frames later.
      await waitForFrame();
      await waitForFrame();
      if (!view.current) throw new Error('The page has been closed');
      await saveSnapshot(view.current, path);
    } finally {
      setSnapshot(undefined);
    }
  }

  const snapshotView = snapshot ? (
    <View ref={view} collapsable={false} aria-hidden style={styles.snapshotView}>
      <TextPageView key={snapshot.id} {...pageProps} {...snapshot} scale={SCALE} />
    </View>
  ) : null;
  return { savePage, snapshotView };
}

const styles = StyleSheet.create({ snapshotView: { position: 'absolute', top: 0, left: 0 } });
