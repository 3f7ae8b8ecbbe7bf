import type { ComponentType, ReactNode } from 'react';
import { OverridesProvider } from './components/overrides';
import { lazyPage } from './core/navigation/lazyPage';
import type { HostOverrides } from './hostOverrides.types';

/** A page for other apps, which may put parts of their own into it. */
export function hostPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazyPage(load);
  return (props: Props & Omit<HostOverrides, keyof Props>) => (
    <OverridesProvider from={props}>
      <Page {...props} />
    </OverridesProvider>
  );
}

type TitledParts = Omit<HostOverrides, 'renderHeader'> & { renderHeader?: (title: string) => ReactNode };

/** The same, where the title is all that a host's own header gets. */
export function titledPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazyPage(load);
  return (props: Props & TitledParts) => {
    const { renderHeader } = props;
    return (
      <OverridesProvider from={{ ...props, renderHeader: renderHeader && (({ title = '' }) => renderHeader(title)) }}>
        <Page {...props} />
      </OverridesProvider>
    );
  };
}
