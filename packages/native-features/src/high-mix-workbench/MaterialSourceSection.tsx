/*
 * Lets the user pick where the videos come from and shows the matching input: a drama search, a
 * cloud drive link or an album upload. The source in use is resolved from the user's choice and
 * the two support flags, and it decides both the active tab and the content below. Search and
 * cloud drive share one panel, in which the episode grid and a failure notice with a retry can
 * follow the input. Apart from the link text, which is form state, the data comes from the parent
 * and changes go back through callbacks.
 */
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
  /** The source that the user has selected. */
  source: HighMixMaterialSource;
  /** False: the album is the only source. */
  enableSourceSelection?: boolean;
  /**
   * For this flag and the next, null means that the configuration is still loading. A falsy value
   * leaves out the tab of that source.
   */
  supportEpisodeImport: SourceSupport;
  supportCloudMaterial: SourceSupport;
  onSourceChange: (source: HighMixMaterialSource) => void;
  onSearchDrama: () => void;
  searchPlaceholder: string;
  /** The name of the selected drama. */
  searchValue?: string;
  /** The episodes of the drama, or the files of the cloud drive. */
  episodes: readonly Episode[];
  /**
   * Passed on to the episode grid, which expects selection keys as made by
   * `getEpisodeSelectionKey`.
   */
  selectedEpisodePaths: readonly string[];
  /** Why the episodes did not load. */
  failure?: string;
  /**
   * Used by the retry button while the search source is active. If it is left out, that retry does
   * nothing.
   */
  onReloadDrama?: () => void;
  onEpisodePress: (episode: Episode) => void;
  onClearEpisodeSelection: () => void;
  onAiSelectEpisodes: () => void;
  /**
   * A retry in the cloud drive panel calls this again with the current link, trimmed of
   * surrounding spaces.
   */
  onParseBaidu: (link: string) => void;
  onBaiduValueChange: (link: string) => void;
  /** Picked from the album. */
  videoCount: number;
};

/** Selects the source of a remix and its episodes or videos. */
export function MaterialSourceSection({
  source,
  enableSourceSelection = true,
  supportEpisodeImport,
  supportCloudMaterial,
  episodes,
  videoCount,
  ...props
}: MaterialSourceSectionProps) {
  // This hook has to stay above the early return below, as React needs the same hooks in the same
  // order on each render.
  const [link, setLink] = useFormState('cloudLink', '');
  // Used below instead of `source`, so that the tabs, the content and the retry agree on one
  // source.
  const activeSource = resolveHighMixMaterialSource(
    source,
    enableSourceSelection,
    supportEpisodeImport,
    supportCloudMaterial,
  );
  // With source selection turned off, the flags don't matter and the section never waits for them.
  // Otherwise a single null is enough to count as loading.
  const isLoadingConfig = enableSourceSelection && (supportEpisodeImport === null || supportCloudMaterial === null);
  // A drama from the route already has episodes to show.
  if (isLoadingConfig && !(activeSource === 'search' && episodes.length > 0)) return null;

  // The order of the pushes is the order of the tabs. The album is added without a condition, so
  // the list is never empty.
  const tabs: { id: HighMixMaterialSource; name: string }[] = [];
  if (supportEpisodeImport) tabs.push({ id: 'search', name: '搜索剧集' });
  if (supportCloudMaterial) tabs.push({ id: 'baidu', name: '百度网盘' });
  tabs.push({ id: 'album', name: '相册导入' });
  // A lone album tab would offer no choice, so the switcher needs at least one other source. It
  // also stays away while loading, when an episode grid may already be visible, because a null
  // flag would drop a tab that could appear later.
  const hasTabs = enableSourceSelection && !isLoadingConfig && tabs.length > 1;

  // Updates the form state that feeds the input and also tells the parent about each edit.
  function handleLinkChange(next: string) {
    setLink(next);
    props.onBaiduValueChange(next);
  }

  // The album branch has no panel, so `episodes` and `failure` aren't shown there even if they are
  // set. In the panel the two are independent: a failure can appear below episodes that are still
  // listed. The search box is disabled while its support flag is null.
  return (
    <View style={styles.section}>
      {hasTabs ? (
        <TabSwitcher
          tabs={tabs}
          activeTab={activeSource}
          contentStyle={styles.tabs}
          tabStyle={styles.tab}
          textActiveStyle={styles.tabName}
          textInactiveStyle={styles.tabName}
          onTabPress={props.onSourceChange}
        />
      ) : null}
      {activeSource === 'album' ? (
        <UploadMore
          taskType={TASK_TYPES.HIGH_MIX}
          containerStyle={{ minHeight: rpx(getAlbumContainerDesignHeight(videoCount)) }}
        />
      ) : (
        <View style={styles.panel}>
          {activeSource === 'search' ? (
            <DramaSearchBox
              name={props.searchValue}
              placeholder={props.searchPlaceholder}
              disabled={supportEpisodeImport === null}
              onPress={props.onSearchDrama}
            />
          ) : (
            <CloudLinkCard link={link} onChange={handleLinkChange} onParse={props.onParseBaidu} />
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
              onRetry={() => (activeSource === 'search' ? props.onReloadDrama?.() : props.onParseBaidu(link.trim()))}
            />
          ) : null}
        </View>
      )}
    </View>
  );
}

/**
 * An empty or missing `name` shows the placeholder in a dimmer color.
 */
type DramaSearchBoxProps = {
  name?: string;
  placeholder: string;
  disabled: boolean;
  /**
   * The whole box takes the press. The button inside is drawn with `pressable={false}` and serves
   * as a visual cue.
   */
  onPress: () => void;
};

/** Looks like a search field, but opens the search page. */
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

/**
 * The right padding of `search` is smaller than the left one because the button sits at that end,
 * while the text needs more distance from the round edge.
 */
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
