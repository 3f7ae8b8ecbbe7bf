import { useNavigation } from 'expo-router';
import { useRouteParams } from 'native-features/src/core/navigation/useRouteParams';
import { useEffect, useEffectEvent } from 'react';
import { replaceScreen } from '../closeScreen';

/** Replaces itself with the sibling product's page for finding dramas. */
export function DramaSearchScreen() {
  const navigation = useNavigation();
  const { url = '' } = useRouteParams<'url'>();
  const openSearch = useEffectEvent(() =>
    replaceScreen(navigation, {
      pathname: '/orvo/(web)/webview',
      params: { url, newPage: 'true', pageType: 'text', isShowSkeleton: 'true' },
    }),
  );
  useEffect(() => {
    openSearch();
  }, []);
  return null;
}
