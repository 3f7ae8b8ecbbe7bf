import { type Ref, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { DeduplicationV2SettingsHandle } from '../creation-settings/packaging/DeduplicationV2SettingsModal';
import { EditingStyles } from './EditingStyles';
import { ParamGrid } from './ParamGrid';
import { SettingSheets, type SettingSheetsHandle, showNothingToChoose } from './SettingSheets';
import type { WorkbenchSettings } from './useWorkbenchSettings';

const STYLES = 'editing_technique_list';

type TaskSettingsProps = Pick<WorkbenchSettings, 'config' | 'form' | 'resource' | 'reload' | 'change'> & {
  taskType: number;
  packaging: Ref<DeduplicationV2SettingsHandle>;
};

/** How a remix is made, once it is known what there is to choose. */
export function TaskSettings({ taskType, config, form, resource, reload, change, packaging }: TaskSettingsProps) {
  const sheets = useRef<SettingSheetsHandle>(null);
  if (!config || !form) return null;
  const styleField = config.fields.find(({ name }) => name === STYLES);
  const fields = config.fields.filter(({ name }) => name !== STYLES);
  return (
    <>
      {styleField ? (
        <EditingStyles
          title={styleField.label}
          styles={config.raw.editing_technique_list}
          chosen={form.editingTechnique}
          onChoose={(editingTechnique) => change({ editingTechnique })}
        />
      ) : null}
      {fields.length > 0 ? (
        <View>
          <Text accessibilityRole="header" style={styles.title}>
            参数设置
          </Text>
          <ParamGrid
            fields={fields}
            config={config.raw}
            state={form}
            onFieldPress={(field) => sheets.current?.openParamSheet(field)}
            onUnavailable={showNothingToChoose}
            packagingSettings={{ ref: packaging, resource, taskType, onReload: reload }}
          />
        </View>
      ) : null}
      <SettingSheets ref={sheets} config={config} form={form} onChange={change} />
    </>
  );
}

const styles = StyleSheet.create({
  title: { paddingBottom: rpx(20), fontSize: rpx(TEXT_SIZES.heading), fontWeight: 'bold', color: COLORS.text },
});
