import { type ComponentProps, type ReactNode, useDeferredValue } from 'react';
import { StyleSheet } from 'react-native';
import { Header } from './Header';
import { usePageAppearance } from './overrides';
import { PageBackground } from './PageBackground';
import { ViewContainer } from './ViewContainer';

type PageProps = ComponentProps<typeof PageBackground> & {
  title?: string;
  /** Takes the place of the title bar. */
  header?: ReactNode;
};

/**
 * What most pages stand in: the theme's background, clear of the phone's edges, below a title bar. A page opens with
 * these, and what it holds follows at once.
 */
export function Page({ title, header, children, ...background }: PageProps) {
  const isOpen = useDeferredValue(true, false);
  const { headerRight, hideBackground, pageBackgroundSource = background.source } = usePageAppearance();
  return (
    <PageBackground {...background} source={hideBackground ? null : pageBackgroundSource}>
      <ViewContainer style={styles.content}>
        {header ?? <Header title={title} right={headerRight} />}
        {isOpen ? children : null}
      </ViewContainer>
    </PageBackground>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
