import { type ComponentType, type ReactNode, use } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { createPageContext } from './sheets/pageContexts';

export type PageAppearance = {
  headerRight?: ReactNode;
  hideBackground?: boolean;
  /** Null: no image. */
  pageBackgroundSource?: ImageSourcePropType | null;
};

/** The host app's replacements, for example a `HeaderComponent` or a function `renderHeader`. */
const OverridesContext = createPageContext<PageAppearance & { readonly [name: string]: unknown }>({});

const OVERRIDE_NAME = /^(render[A-Z].*|.+Component|headerRight|hideBackground|pageBackgroundSource)$/;

/** Applies the overrides among the properties of a page to the whole page. */
export function OverridesProvider({ from, children }: { from: object; children: ReactNode }) {
  const inherited = use(OverridesContext);
  const overrides = Object.entries(from).filter(([name, value]) => OVERRIDE_NAME.test(name) && value !== undefined);
  return (
    <OverridesContext value={overrides.length > 0 ? { ...inherited, ...Object.fromEntries(overrides) } : inherited}>
      {children}
    </OverridesContext>
  );
}

export const usePageAppearance = (): PageAppearance => use(OverridesContext);

/** Lets host apps replace a component by one of their own, which gets the same properties. */
export const overridable =
  <Props extends object>(name: string, Default: (props: Props) => ReactNode) =>
  (props: Props): ReactNode => {
    const { [`${name}Component`]: Override = Default, [`render${name}`]: render } = use(OverridesContext);
    if (typeof render === 'function') return render(props);
    // `HostOverrides` has already checked the type of the replacement.
    const Component = Override as ComponentType<Props>;
    return <Component {...props} />;
  };
