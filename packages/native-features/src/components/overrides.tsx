import { type ComponentType, type ReactNode, use } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { createPageContext } from './sheets/pageContexts';

export type PageAppearance = {
  headerRight?: ReactNode;
  hideBackground?: boolean;
  /** Null: none at all. */
  pageBackgroundSource?: ImageSourcePropType | null;
};

/** What a host puts in the place of shared components: `HeaderComponent`, or a function `renderHeader`. */
const HostParts = createPageContext<PageAppearance & { readonly [name: string]: unknown }>({});

const PART = /^(render[A-Z].*|.+Component|headerRight|hideBackground|pageBackgroundSource)$/;

/** Takes the parts out of the properties of a page, for all that the page draws. */
export function OverridesProvider({ from, children }: { from: object; children: ReactNode }) {
  const others = use(HostParts);
  const given = Object.entries(from).filter(([name, part]) => PART.test(name) && part !== undefined);
  return (
    <HostParts value={given.length > 0 ? { ...others, ...Object.fromEntries(given) } : others}>{children}</HostParts>
  );
}

export const usePageAppearance = (): PageAppearance => use(HostParts);

/** A component that a host may replace by one of its own, which gets the same properties. */
export const overridable =
  <Props extends object>(name: string, Usual: (props: Props) => ReactNode) =>
  (props: Props): ReactNode => {
    const { [`${name}Component`]: Given = Usual, [`render${name}`]: render } = use(HostParts);
    if (typeof render === 'function') return render(props);
    // The host's types have been checked where the page took it.
    const Part = Given as ComponentType<Props>;
    return <Part {...props} />;
  };
