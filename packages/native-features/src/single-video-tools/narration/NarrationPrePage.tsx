import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { pressBack } from '../../components/Header';
import { CloseIcon } from '../../components/icons';
import { Page } from '../../components/Page';
import { PressableDebounce } from '../../components/PressableDebounce';
import { getOverseaNarrationConfig } from '../../components/pageConfig';
import { Preview } from '../../components/video/Preview';
import { COLORS, RADII } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import { ChoiceRow, FontRow } from '../../creation-settings/ChoiceRows';
import { UploadBackConfirmModal } from '../../creation-settings/UploadBackConfirmModal';
import { useLeaveConfirmation } from '../../creation-settings/useLeaveConfirmation';
import { LanguageRows } from '../LanguageRows';
import { PreviewVideo } from '../PreviewVideo';
import { NARRATION_NAME, NarrationSteps } from './NarrationSteps';
import { POSITIONS, useNarrationSettings } from './useNarrationSettings';

type NarrationPrePageProps = { hideBackground?: boolean; headerRight?: ReactElement };

/** 智能旁白: the settings of the narration. */
export const NarrationPrePage = (props: NarrationPrePageProps) => <NarrationSettings {...props} />;

/** 智能旁白海外: also has settings for the languages. */
export const NarrationPrePageOversea = (props: NarrationPrePageProps) => <NarrationSettings {...props} isOversea />;

function NarrationSettings({
  hideBackground,
  headerRight,
  isOversea = false,
}: NarrationPrePageProps & { isOversea?: boolean }) {
  const { video, taskType, position, setPosition, language, submit } = useNarrationSettings(isOversea);
  const { renderHeader, pageBackgroundSource, preContentLayout } = getOverseaNarrationConfig();
  const leaveConfirmation = useLeaveConfirmation(true);

  const closeButton = (
    <PressableDebounce accessibilityRole="button" accessibilityLabel="关闭" hitSlop={rpx(20)} onPress={pressBack}>
      <CloseIcon width={rpx(74)} height={rpx(74)} color={COLORS.text} />
    </PressableDebounce>
  );
  return (
    <Page
      header={renderHeader({ title: NARRATION_NAME, left: closeButton, right: headerRight })}
      source={hideBackground ? null : pageBackgroundSource}
    >
      <NarrationSteps />
      <PreviewVideo
        {...video}
        taskType={taskType}
        submitText={NARRATION_NAME}
        needScroll={preContentLayout !== 'legacy'}
        onBeforeSubmit={() => language.validateLanguageAndFont()}
        onSucess={submit}
      >
        <View style={styles.content}>
          <Preview {...video} showDuration />
          <View style={styles.settings}>
            {isOversea ? <LanguageRows language={language} /> : null}
            <ChoiceRow title="旁白文案位置" choices={POSITIONS} selected={position} onSelect={setPosition} />
            <FontRow
              hideBorderBottom
              fonts={language.fontList}
              selected={language.font}
              onSelect={language.setFont}
              name={(!isOversea && language.font?.font_label) || language.font?.font_family}
            />
          </View>
        </View>
      </PreviewVideo>
      <UploadBackConfirmModal
        {...leaveConfirmation}
        message="返回可能会丢失已选视频，是否确认返回"
        secondaryBtnText="返回"
        primaryBtnText="继续添加旁白"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { gap: rpx(20), paddingHorizontal: rpx(20), paddingTop: rpx(26), paddingBottom: rpx(40) },
  settings: { paddingHorizontal: rpx(24), borderRadius: rpx(RADII.panel), backgroundColor: COLORS.panel },
});
