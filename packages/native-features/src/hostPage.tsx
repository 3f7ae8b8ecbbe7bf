import type { ComponentType, ReactNode } from 'react';
import { GivenParts } from './components/hostParts';
import { lazyPage } from './core/pages/lazyPage';
import type { HostParts } from './hostParts.types';

/** A page for other apps, which may put parts of their own into it. */
export function hostPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazyPage(load);
  return (props: Props & Omit<HostParts, keyof Props>) => (
    <GivenParts from={props}>
      <Page {...props} />
    </GivenParts>
  );
}

type TitledParts = Omit<HostParts, 'renderHeader'> & { renderHeader?: (title: string) => ReactNode };

/** The same, where the title is all that a host's own header gets. */
export function titledPage<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const Page = lazyPage(load);
  return (props: Props & TitledParts) => {
    const { renderHeader } = props;
    return (
      <GivenParts from={{ ...props, renderHeader: renderHeader && (({ title = '' }) => renderHeader(title)) }}>
        <Page {...props} />
      </GivenParts>
    );
  };
}
