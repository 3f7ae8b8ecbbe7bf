import { showToast } from '../../core/toast';
import type { ParamSection } from '../../video-models/paramSections';
import { describeVideoParams } from '../../video-models/videoParams';
import type { StoryImageOptions, StoryVideoOptions } from '../storyApi';
import type { Story } from '../storyStore';
import { changeVideoOptions, findVideoModel, sameDurationSeconds } from '../storyVideoOptions';
import { showsPictures } from '../validateStory';

type Size = { resolution: string; display_name?: string; ratio: readonly string[] };

const findSize = <Offered extends Size>(sizes: readonly Offered[], name: string) =>
  sizes.find(({ resolution }) => resolution === name);

/** Seconds are sent as the service wrote them, as numbers or texts. */
const toDurationSection = <Seconds extends number | string>(
  offered: readonly Seconds[],
  chosen: number | string,
  choose: (seconds: Seconds) => void,
): ParamSection => ({
  kind: 'duration',
  options: offered.map(String),
  chosen: String(chosen),
  onSelect(option) {
    const seconds = offered.find((each) => sameDurationSeconds(each, option));
    if (seconds !== undefined) choose(seconds);
  },
});

/** The choices in one line, and as the parameter sheet takes them. */
function toParams(
  sizes: readonly Size[],
  { resolution, ratio }: StoryImageOptions,
  changeSize: (patch: Partial<StoryImageOptions>) => void,
  duration: ParamSection,
) {
  const size = findSize(sizes, resolution);
  const sections: ParamSection[] = [
    {
      kind: 'resolution',
      options: sizes.map((each) => each.resolution),
      chosen: resolution,
      onSelect: (option) => changeSize({ resolution: option }),
    },
    {
      kind: 'ratio',
      options: size?.ratio ?? [],
      chosen: ratio,
      onSelect: (option) => changeSize({ ratio: option }),
    },
    duration,
  ];
  return {
    summary: describeVideoParams({ resolution: size?.display_name ?? resolution, ratio, duration: duration.chosen }),
    sections,
  };
}

export function changeStoryVideo({ config, getDraft, update }: Story, patch: Partial<StoryVideoOptions>) {
  const { video, text } = getDraft();
  if (!video) return;
  const next = changeVideoOptions(config, video, patch);
  update({ video: next });
  const isOtherLength = !sameDurationSeconds(next.duration_seconds, video.duration_seconds);
  // Their text is a script, written for one length.
  if (isOtherLength && showsPictures(config) && text.trim()) showToast('时长已修改，可手动调整剧本或自动适配');
}

/** For stories that a video model films. */
export function getFilmParams(story: Story, video: StoryVideoOptions) {
  const sizes = findVideoModel(story.config, video.model)?.resolution ?? [];
  return toParams(
    sizes,
    video,
    (patch) => changeStoryVideo(story, patch),
    toDurationSection(
      findSize(sizes, video.resolution)?.duration_seconds ?? [],
      video.duration_seconds,
      (duration_seconds) => changeStoryVideo(story, { duration_seconds }),
    ),
  );
}

/** For stories that are told over pictures. */
export function getSlideParams(
  { config: { image_config }, update }: Story,
  image: StoryImageOptions,
  targetDuration: number | '',
) {
  const sizes = image_config?.resolution ?? [];
  function changeSize(patch: Partial<StoryImageOptions>) {
    const next = { ...image, ...patch };
    const ratios = findSize(sizes, next.resolution)?.ratio ?? [];
    update({ image: { ...next, ratio: ratios.includes(next.ratio) ? next.ratio : (ratios[0] ?? '') } });
  }
  const duration = toDurationSection(image_config?.target_duration_seconds ?? [], targetDuration, (seconds) =>
    update({ targetDuration: seconds }),
  );
  return toParams(sizes, image, changeSize, { ...duration, title: '目标时长' });
}
