import { type Ref, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { COLORS, TEXT_SIZES } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import type { DeduplicationV2SettingsHandle } from '../creation-settings/packaging/DeduplicationV2SettingsModal';
import { EditingStyles } from './EditingStyles';
import { ParamGrid } from './ParamGrid';
import { SettingSheets, type SettingSheetsHandle, showNoOptionsToast } from './SettingSheets';
import type { WorkbenchSettings } from './useWorkbenchSettings';

const STYLE_FIELD = 'editing_technique_list';

type TaskSettingsProps = Pick<WorkbenchSettings, 'config' | 'form' | 'resource' | 'reload' | 'change'> & {
  taskType: number;
  packaging: Ref<DeduplicationV2SettingsHandle>;
};

/** The settings of a remix. Empty until the configuration has loaded. */
export function TaskSettings({ taskType, config, form, resource, reload, change, packaging }: TaskSettingsProps) {
  const sheets = useRef<SettingSheetsHandle>(null);
  if (!config || !form) return null;
  const styleField = config.fields.find(({ name }) => name === STYLE_FIELD);
  const fields = config.fields.filter(({ name }) => name !== STYLE_FIELD);
  return (
    <>
      {styleField ? (
        <EditingStyles
          title={styleField.label}
          options={config.raw.editing_technique_list}
          selected={form.editingTechnique}
          onSelect={(editingTechnique) => change({ editingTechnique })}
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
            onUnavailable={showNoOptionsToast}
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
