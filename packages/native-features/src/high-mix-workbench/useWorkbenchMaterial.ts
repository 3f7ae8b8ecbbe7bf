import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { goToLogin } from '../account/loginGate';
import { useUserStore } from '../account/userStore';
import type { HighMixPageConfig } from '../core/api/creationConfigApi';
import { openPage } from '../core/navigation/openPage';
import { getHost } from '../core/requests/hosts';
import { showToast } from '../core/toast';
import { useFormState } from '../creation/useFormState';
import { DRAMA } from './aiFeedMaterial';
import { validateDramaRequest } from './episodeList';
import { type HighMixMaterialSource, resolveHighMixMaterialSource, type SourceSupport } from './materialSource';
import { useEpisodeList } from './useEpisodeList';
import type { SelectedDrama } from './useSelectedDrama';
import type { WorkbenchTaskType } from './workbenches';

type MaterialOptions = {
  taskType: WorkbenchTaskType;
  /** Undefined while it loads. */
  config?: HighMixPageConfig;
  enableCloudMaterial: boolean;
  drama: SelectedDrama | null;
  /** Null if a retry has restored the drama with its episodes. */
  newDrama: SelectedDrama | null;
  /** `DRAMA` or `OVERSEAS_DRAMA`: what the search page lists. */
  dramaType: number;
};

/** The source of a remix, with the episodes of the drama and of the cloud drive. */
export function useWorkbenchMaterial({
  taskType,
  config,
  enableCloudMaterial,
  drama,
  newDrama,
  dramaType,
}: MaterialOptions) {
  const [selectedSource, setSelectedSource] = useFormState<HighMixMaterialSource>('source', 'search');
  const dramaEpisodes = useEpisodeList('search');
  const cloudEpisodes = useEpisodeList('baidu');

  const getSupport = (isSupported?: boolean): SourceSupport =>
    enableCloudMaterial && (config ? isSupported === true : null);
  const supportEpisodeImport = getSupport(config?.support_episode_import);
  const supportCloudMaterial = getSupport(config?.support_cloud_material);
  const source = resolveHighMixMaterialSource(
    selectedSource,
    enableCloudMaterial,
    supportEpisodeImport,
    supportCloudMaterial,
  );

  const showDrama = useEffectEvent(() => {
    if (!newDrama) return;
    setSelectedSource('search');
    const { request, episodes } = newDrama;
    if (episodes.length > 0) dramaEpisodes.preview({ ...request, selected_episode: episodes });
  });
  // A layout effect, so that these episodes are visible in the first frame.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each drama
  useLayoutEffect(() => showDrama(), [newDrama]);

  function loadDrama() {
    if (!drama) return;
    const problem = validateDramaRequest(drama.request);
    if (!problem) return void dramaEpisodes.load(drama.request);
    dramaEpisodes.fail();
    showToast(problem);
  }
  const loadNewDrama = useEffectEvent(loadDrama);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each drama, if the service supports it
  useEffect(() => {
    if (supportEpisodeImport) loadNewDrama();
  }, [drama, supportEpisodeImport]);

  return {
    source,
    supportEpisodeImport,
    supportCloudMaterial,
    episodeList: source === 'baidu' ? cloudEpisodes : dramaEpisodes,
    /** False while visible episodes load again. */
    isLoading: [dramaEpisodes, cloudEpisodes].some(({ status, data }) => status === 'loading' && !data),
    /** Ends the wait for the episodes. Marks those of a drama as failed, so that the page shows a retry button. */
    stopLoading() {
      if (cloudEpisodes.status === 'loading') cloudEpisodes.reset();
      if (dramaEpisodes.status === 'loading') dramaEpisodes.fail();
    },
    selectSource: setSelectedSource,
    loadDrama,
    async searchDrama() {
      if (!useUserStore.getState().userInfo.ticket) return goToLogin('');
      const page = await getHost().then(
        ({ dramaSearchUrl }) => dramaSearchUrl,
        () => '',
      );
      if (!page) return showToast('页面地址无效');
      const query = `product_type=${dramaType}&creation_task_type=${taskType}`;
      const url = `${page}${page.includes('?') ? '&' : '?'}${query}`;
      openPage({
        pathname: '/orvo/(web)/webview',
        params: { url, newPage: 'true', pageType: 'text', isShowSkeleton: 'true' },
      });
    },
    parseLink(link: string) {
      if (!link) return showToast('请先粘贴百度网盘链接');
      cloudEpisodes.reset();
      void cloudEpisodes.load({ task_id: 0, task_type: DRAMA, baidu_material: link });
    },
    /** Call it when the link changes: the episodes belong to the previous one. */
    clearCloudEpisodes: cloudEpisodes.reset,
  };
}
