import { StyleSheet, View } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { LoadFailed } from '../components/LoadFailed';
import { PressableDebounce } from '../components/PressableDebounce';
import { TabSwitcher } from '../components/TabSwitcher';
import { Text } from '../components/Text';
import type { Episode } from '../core/api/creationConfigApi';
import { COLORS, RADII, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { TASK_TYPES } from '../core/tools';
import { useFormState } from '../creation/useFormState';
import { UploadMore } from '../single-video-tools/UploadMore';
import { CloudLinkCard } from './CloudLinkCard';
import { EpisodeSelector } from './EpisodeSelector';
import {
  getAlbumContainerDesignHeight,
  type HighMixMaterialSource,
  resolveHighMixMaterialSource,
  type SourceSupport,
} from './materialSource';

type MaterialSourceSectionProps = {
  /** The source that the user asked for. */
  source: HighMixMaterialSource;
  /** False: there is only the album. */
  enableSourceSelection?: boolean;
  supportEpisodeImport: SourceSupport;
  supportCloudMaterial: SourceSupport;
  onSourceChange: (source: HighMixMaterialSource) => void;
  onSearchDrama: () => void;
  searchPlaceholder: string;
  /** The name of the chosen drama. */
  searchValue?: string;
  /** Of the drama or the cloud drive, whichever shows. */
  episodes: readonly Episode[];
  selectedEpisodePaths: readonly string[];
  /** Why its episodes did not load. */
  failure?: string;
  onReloadDrama?: () => void;
  onEpisodePress: (episode: Episode) => void;
  onClearEpisodeSelection: () => void;
  onAiSelectEpisodes: () => void;
  onParseBaidu: (link: string) => void;
  onBaiduValueChange: (link: string) => void;
  /** How many videos were picked from the album. */
  videoCount: number;
};

/** Where the material of a remix comes from, and which episodes of it are taken. */
export function MaterialSourceSection({
  source,
  enableSourceSelection = true,
  supportEpisodeImport,
  supportCloudMaterial,
  episodes,
  videoCount,
  ...props
}: MaterialSourceSectionProps) {
  const [link, setLink] = useFormState('cloudLink', '');
  const shown = resolveHighMixMaterialSource(source, enableSourceSelection, supportEpisodeImport, supportCloudMaterial);
  const isWaiting = enableSourceSelection && (supportEpisodeImport === null || supportCloudMaterial === null);
  // A drama that was handed over can be looked at in the meantime.
  if (isWaiting && !(shown === 'search' && episodes.length > 0)) return null;

  const tabs: { id: HighMixMaterialSource; name: string }[] = [];
  if (supportEpisodeImport) tabs.push({ id: 'search', name: '搜索剧集' });
  if (supportCloudMaterial) tabs.push({ id: 'baidu', name: '百度网盘' });
  tabs.push({ id: 'album', name: '相册导入' });
  const hasTabs = enableSourceSelection && !isWaiting && tabs.length > 1;

  function changeLink(next: string) {
    setLink(next);
    props.onBaiduValueChange(next);
  }

  return (
    <View style={styles.section}>
      {hasTabs ? (
        <TabSwitcher
          tabs={tabs}
          activeTab={shown}
          contentStyle={styles.tabs}
          tabStyle={styles.tab}
          textActiveStyle={styles.tabName}
          textInactiveStyle={styles.tabName}
          onTabPress={props.onSourceChange}
        />
      ) : null}
      {shown === 'album' ? (
        <UploadMore
          taskType={TASK_TYPES.HIGH_MIX}
          containerStyle={{ minHeight: rpx(getAlbumContainerDesignHeight(videoCount)) }}
        />
      ) : (
        <View style={styles.panel}>
          {shown === 'search' ? (
            <DramaSearchBox
              name={props.searchValue}
              placeholder={props.searchPlaceholder}
              disabled={supportEpisodeImport === null}
              onPress={props.onSearchDrama}
            />
          ) : (
            <CloudLinkCard link={link} onChange={changeLink} onParse={props.onParseBaidu} />
          )}
          {episodes.length > 0 ? (
            <EpisodeSelector
              episodes={episodes}
              selectedPaths={props.selectedEpisodePaths}
              onEpisodePress={props.onEpisodePress}
              onClear={props.onClearEpisodeSelection}
              onAiSelect={props.onAiSelectEpisodes}
            />
          ) : null}
          {props.failure ? (
            <LoadFailed
              isSection
              title={props.failure}
              onRetry={() => (shown === 'search' ? props.onReloadDrama?.() : props.onParseBaidu(link.trim()))}
            />
          ) : null}
        </View>
      )}
    </View>
  );
}

type DramaSearchBoxProps = {
  name?: string;
  placeholder: string;
  disabled: boolean;
  onPress: () => void;
};

/** Looks like a search field and opens the page where dramas are searched. */
const DramaSearchBox = ({ name, placeholder, disabled, onPress }: DramaSearchBoxProps) => (
  <PressableDebounce
    accessibilityRole="button"
    accessibilityLabel="去选剧"
    disabled={disabled}
    style={styles.search}
    onPress={onPress}
  >
    <Text numberOfLines={1} style={[styles.name, !name && styles.placeholder]}>
      {name || placeholder}
    </Text>
    <LinearButton text="去选剧" pressable={false} width={rpx(152)} height={rpx(68)} textStyle={styles.buttonText} />
  </PressableDebounce>
);

const styles = StyleSheet.create({
  section: { gap: rpx(20) },
  tabs: { gap: rpx(48) },
  tab: { height: rpx(72), justifyContent: 'center' },
  tabName: { fontSize: rpx(TEXT_SIZES.heading) },
  panel: { padding: rpx(24), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
  search: {
    height: rpx(96),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(16),
    paddingLeft: rpx(32),
    paddingRight: rpx(14),
    borderRadius: rpx(RADII.pill),
    backgroundColor: COLORS.raised,
  },
  name: { flex: 1, fontSize: rpx(TEXT_SIZES.label), color: COLORS.text },
  placeholder: { color: COLORS.dimText },
  buttonText: { fontSize: rpx(TEXT_SIZES.body) },
});
