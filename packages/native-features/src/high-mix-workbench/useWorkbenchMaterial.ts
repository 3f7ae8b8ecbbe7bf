import { useEffect, useEffectEvent, useLayoutEffect } from 'react';
import { goToLogin } from '../account/loginGate';
import { useUserStore } from '../account/userStore';
import type { HighMixPageConfig } from '../core/api/creationConfigApi';
import { openPage } from '../core/navigation/openPage';
import { getHost } from '../core/requests/hosts';
import { showToast } from '../core/toast';
import { useFormState } from '../creation/useFormState';
import { DRAMA } from './aiFeedMaterial';
import { findDramaProblem } from './materialSlot';
import { type HighMixMaterialSource, resolveHighMixMaterialSource, type SourceSupport } from './materialSource';
import { useMaterialSlot } from './useMaterialSlot';
import type { PickedDrama } from './usePickedDrama';
import type { WorkbenchTaskType } from './workbenches';

type MaterialOptions = {
  taskType: WorkbenchTaskType;
  /** Undefined while it loads. */
  config?: HighMixPageConfig;
  enableCloudMaterial: boolean;
  drama: PickedDrama | null;
  /** The same, unless it has been taken over before. */
  newDrama: PickedDrama | null;
  /** 1: domestic dramas, 2: overseas ones. */
  dramaType: number;
};

/** What a remix is made of: the source in use, and the episodes of the drama and of the cloud drive. */
export function useWorkbenchMaterial({
  taskType,
  config,
  enableCloudMaterial,
  drama,
  newDrama,
  dramaType,
}: MaterialOptions) {
  const [asked, setAsked] = useFormState<HighMixMaterialSource>('source', 'search');
  const dramaSlot = useMaterialSlot('search');
  const cloudSlot = useMaterialSlot('baidu');

  const isOffered = (isSupported?: boolean): SourceSupport =>
    enableCloudMaterial && (config ? isSupported === true : null);
  const supportEpisodeImport = isOffered(config?.support_episode_import);
  const supportCloudMaterial = isOffered(config?.support_cloud_material);
  const source = resolveHighMixMaterialSource(asked, enableCloudMaterial, supportEpisodeImport, supportCloudMaterial);

  const showDrama = useEffectEvent(() => {
    if (!newDrama) return;
    setAsked('search');
    const { request, episodes } = newDrama;
    if (episodes.length > 0) dramaSlot.preview({ ...request, selected_episode: episodes });
  });
  // Before the screen is drawn: what came along needs no waiting.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a drama shows once
  useLayoutEffect(() => showDrama(), [newDrama]);

  function loadDrama() {
    if (!drama) return;
    const problem = findDramaProblem(drama.request);
    if (!problem) return void dramaSlot.load(drama.request);
    dramaSlot.fail();
    showToast(problem);
  }
  const takeDrama = useEffectEvent(loadDrama);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a drama loads once, as soon as the tool takes any
  useEffect(() => {
    if (supportEpisodeImport) takeDrama();
  }, [drama, supportEpisodeImport]);

  return {
    source,
    supportEpisodeImport,
    supportCloudMaterial,
    slot: source === 'baidu' ? cloudSlot : dramaSlot,
    /** There is nothing to see yet. */
    isLoading: [dramaSlot, cloudSlot].some(({ status, data }) => status === 'loading' && !data),
    /** A link can be read again by its button, a drama by that of a failed load. */
    stopLoading() {
      if (cloudSlot.status === 'loading') cloudSlot.reset();
      if (dramaSlot.status === 'loading') dramaSlot.fail();
    },
    chooseSource: setAsked,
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
      cloudSlot.reset();
      void cloudSlot.load({ task_id: 0, task_type: DRAMA, baidu_material: link });
    },
    /** Episodes of another link than the one that stands there would be a surprise. */
    forgetLink: cloudSlot.reset,
  };
}
