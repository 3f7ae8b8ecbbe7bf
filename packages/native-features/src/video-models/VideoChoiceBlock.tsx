import { useRef } from 'react';
import { LoadFailed } from '../components/LoadFailed';
import type { SheetHandle } from '../core/config.types';
import { LocaleSheet } from './LocaleSheet';
import { ModelSelectSheetView } from './ModelSelectSheetView';
import { ParamSettingSheet } from './ParamSettingSheet';
import { ParamSummaryRow } from './ParamSummaryRow';
import { getParamSections } from './paramSections';
import type { VideoChoiceState } from './useVideoChoice';
import { getVideoModelShowName } from './videoModels';
import { describeVideoParams } from './videoParams';

type VideoChoiceBlockProps = {
  state: VideoChoiceState;
  /** Adds the settings for the target region and the language. */
  hasRegion?: boolean;
};

/** The settings of a video: cards with the current values, which open sheets. */
export function VideoChoiceBlock({ state, hasRegion = false }: VideoChoiceBlockProps) {
  const modelSheet = useRef<SheetHandle>(null);
  const paramSheet = useRef<SheetHandle>(null);
  const regionSheet = useRef<SheetHandle>(null);
  const languageSheet = useRef<SheetHandle>(null);
  const { offer, choice, change, selectModel } = state;
  if (state.hasFailed)
    return <LoadFailed isSection error={state.error} title="视频模型没有加载出来" onRetry={state.reload} />;

  const { model, params } = choice ?? {};
  const cards = [
    {
      mainText: model ? getVideoModelShowName(model) : '--',
      subText: '视频模型',
      onPress: () => modelSheet.current?.show(),
    },
    {
      mainText: (params && describeVideoParams(params)) || '--',
      subText: '分辨率·比例·时长·数量',
      onPress: () => paramSheet.current?.show(),
    },
  ];
  const regionCards = [
    { mainText: params?.region || '--', subText: '目标地区', onPress: () => regionSheet.current?.show() },
    { mainText: params?.language || '--', subText: '视频语言', onPress: () => languageSheet.current?.show() },
  ];
  return (
    <>
      <ParamSummaryRow cards={hasRegion ? [...cards, ...regionCards] : cards} isLoading={!choice} />
      {offer && params ? (
        <>
          <ModelSelectSheetView
            ref={modelSheet}
            models={offer.video_model_config}
            selectedModelName={model?.model_name}
            onSelectModel={selectModel}
          />
          <ParamSettingSheet ref={paramSheet} sections={getParamSections(model, params, change)} />
          <LocaleSheet
            ref={regionSheet}
            title="目标地区"
            entries={offer.region_config}
            selectedName={params.region}
            onSelect={(region) => change({ region })}
          />
          <LocaleSheet
            ref={languageSheet}
            title="视频语言"
            entries={offer.language_config}
            selectedName={params.language}
            onSelect={(language) => change({ language })}
          />
        </>
      ) : null}
    </>
  );
}
