import type { ComponentType, ReactNode } from 'react';
import { OverridesProvider } from './components/overrides';
import { lazyPage } from './core/navigation/lazyPage';
import type { HostOverrides } from './hostOverrides.types';

/** A page for host apps, which can override its components. */
export function hostPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazyPage(load);
  return (props: Props & Omit<HostOverrides, keyof Props>) => (
    <OverridesProvider from={props}>
      <Page {...props} />
    </OverridesProvider>
  );
}

type TitledOverrides = Omit<HostOverrides, 'renderHeader'> & { renderHeader?: (title: string) => ReactNode };

/** Like `hostPage`, but `renderHeader` only gets the title. */
export function titledPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazyPage(load);
  return (props: Props & TitledOverrides) => {
    const { renderHeader } = props;
    return (
      <OverridesProvider from={{ ...props, renderHeader: renderHeader && (({ title = '' }) => renderHeader(title)) }}>
        <Page {...props} />
      </OverridesProvider>
    );
  };
}
