import { StyleSheet, View } from 'react-native';
import { FieldWrapper } from '../../components/FieldWrapper';
import { ChevronRightIcon } from '../../components/icons';
import { PressableDebounce } from '../../components/PressableDebounce';
import { getVideoGenConfig } from '../../components/pageConfig';
import { Switch } from '../../components/Switch';
import { Text } from '../../components/Text';
import { openPage } from '../../core/navigation/openPage';
import type { PagePath } from '../../core/navigation/pageRegistry';
import { COLORS, RADII, TEXT_SIZES } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { VideoGenField } from '../presenterApi';
import {
  type FieldKind,
  getDigitalHuman,
  getFieldKind,
  getImage,
  getLevel,
  getVoice,
  isOn,
  type PresenterForm,
} from '../presenterFields';
import type { PresenterSetup } from '../presenterSetup';
import { useVideoGenStore } from '../useVideoGenStore';
import { BackgroundUploader } from './BackgroundUploader';
import { DigitalHumanSelector } from './DigitalHumanSelector';
import { VoiceSelector } from './VoiceSelector';
import { VolumeSlider } from './VolumeSlider';

/** The pages to pick and create items. */
const LIST_PAGES: { [Kind in FieldKind]?: { name: string; pathname: PagePath } } = {
  digitalHuman: { name: '全部数字人', pathname: '/(digitalHuman)/list' },
  voice: { name: '全部声音', pathname: '/(voice)/list' },
};

/** The fields of the service, in its order. `PipFieldSection` shows the one for picture-in-picture. */
export function FieldRenderer({ setup }: { setup: PresenterSetup }) {
  const form = useVideoGenStore(({ formData }) => formData);
  return setup.fields
    .filter((field) => field.is_show && getFieldKind(field) !== 'pictureInPicture')
    .map((field) => <Field key={field.field} field={field} setup={setup} form={form} />);
}

type FieldProps = { field: VideoGenField; setup: PresenterSetup; form: PresenterForm };

function Field({ field, setup, form }: FieldProps) {
  const { description, tips, required } = field;
  const kind = getFieldKind(field);
  const listPage = LIST_PAGES[kind];
  const isSwitch = kind === 'switch';
  const control = <Control field={field} setup={setup} form={form} />;
  return (
    <FieldWrapper
      title={description}
      tips={tips}
      required={required}
      headerRight={
        listPage ? (
          <PressableDebounce
            accessibilityRole="button"
            accessibilityLabel={listPage.name}
            hitSlop={rpx(30)}
            onPress={() => openPage({ pathname: listPage.pathname, params: { jumpFrom: 'kb' } })}
          >
            <ChevronRightIcon width={rpx(14)} height={rpx(26)} color={COLORS.quietText} />
          </PressableDebounce>
        ) : (
          isSwitch && control
        )
      }
    >
      {isSwitch ? null : control}
    </FieldWrapper>
  );
}

function Control({ field, setup, form }: FieldProps) {
  const onChange = (value: PresenterForm[string]) => useVideoGenStore.getState().updateFormField(field.field, value);
  switch (getFieldKind(field)) {
    case 'digitalHuman':
      return (
        <DigitalHumanSelector
          digitalHumans={setup.digitalHumans}
          value={getDigitalHuman(field, setup, form)?.id}
          onChange={onChange}
        />
      );
    case 'voice':
      return <VoiceSelector voices={setup.voices} value={getVoice(field, setup, form)?.id} onChange={onChange} />;
    case 'image':
      return <BackgroundUploader value={getImage(field, form)} onChange={onChange} />;
    case 'slider':
      return <VolumeSlider label={field.description} value={getLevel(field, form)} onChange={onChange} />;
    case 'switch': {
      const { switchOnColor: on, switchOffColor: off, switchScale: scale } = getVideoGenConfig();
      const value = isOn(field, form);
      return (
        <Switch
          accessibilityLabel={field.description}
          value={value}
          trackColors={{ on, off }}
          style={{ transform: [{ scale }] }}
          onPress={() => onChange(!value)}
        />
      );
    }
    default:
      return (
        <View style={styles.unsupported}>
          <Text style={styles.unsupportedText}>暂不支持此字段类型: {field.field_type}</Text>
        </View>
      );
  }
}

const styles = StyleSheet.create({
  unsupported: { padding: rpx(24), borderRadius: rpx(RADII.card), backgroundColor: COLORS.panel },
  unsupportedText: { color: COLORS.danger, fontSize: rpx(TEXT_SIZES.note), lineHeight: rpx(34) },
});
