import { type ComponentProps, type ReactNode, useDeferredValue } from 'react';
import { StyleSheet } from 'react-native';
import { Header } from './Header';
import { usePageAppearance } from './overrides';
import { PageBackground } from './PageBackground';
import { ViewContainer } from './ViewContainer';

type PageProps = ComponentProps<typeof PageBackground> & {
  title?: string;
  /** Replaces the title bar. */
  header?: ReactNode;
};

/**
 * The frame of most pages: background, safe area and title bar. Renders its children in a second pass, so that the page
 * opens without delay.
 */
export function Page({ title, header, children, ...background }: PageProps) {
  const hasOpened = useDeferredValue(true, false);
  const { headerRight, hideBackground, pageBackgroundSource = background.source } = usePageAppearance();
  return (
    <PageBackground {...background} source={hideBackground ? null : pageBackgroundSource}>
      <ViewContainer style={styles.content}>
        {header ?? <Header title={title} right={headerRight} />}
        {hasOpened ? children : null}
      </ViewContainer>
    </PageBackground>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
