import { useRouteParams } from 'native-features/src/core/navigation/useRouteParams';
import { CategoryPage } from 'native-features/src/home/tabbed/CategoryPage';

export default function Category() {
  const { tabId, __lahuo } = useRouteParams<'tabId' | '__lahuo'>();
  // Remounts an open page when a campaign link leads to another tab.
  return <CategoryPage key={__lahuo === '1' ? tabId : undefined} tabId={tabId} />;
}
