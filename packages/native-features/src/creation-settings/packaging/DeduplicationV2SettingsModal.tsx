import { type ReactElement, type Ref, useImperativeHandle, useReducer, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { LinearButton } from '../../components/LinearButton';
import { SettingsItem } from '../../components/SettingsItem';
import type { DeduplicationV2Config } from '../../core/api/creationConfigApi';
import type { SheetHandle } from '../../core/config.types';
import { ACCENTS } from '../../core/theme/designTokens';
import type { DeduplicationV2Snapshot } from '../../creation/packagingSubmission';
import { getAccentColor } from '../accentColor';
import { type DeduplicationV2State, deduplicationV2Reducer } from '../packagingState';
import { OptionSheet } from '../sheets/OptionSheet';
import { sheetRpx } from '../sheets/sheetRpx';
import { DeduplicationV2Explanation } from './DeduplicationV2Explanation';
import { DeduplicationV2Panel } from './DeduplicationV2Panel';
import { type PackagingSettingsOptions, usePackagingSettings } from './usePackagingSettings';

export type DeduplicationV2SettingsHandle = {
  /** The settings in the format of a task. If they are invalid, it shows a toast and returns undefined. */
  getSnapshot: () => DeduplicationV2Snapshot | undefined;
};

type DeduplicationV2SettingsModalProps = PackagingSettingsOptions & {
  ref?: Ref<DeduplicationV2SettingsHandle>;
  /** Replaces the settings row. */
  renderTrigger?: (trigger: { summary: string; onPress: () => void }) => ReactElement;
};

/** Rules and settings from when the sheet opened. The page can load new ones while it is open. */
type Session = { config: DeduplicationV2Config; state: DeduplicationV2State };

/** The settings row for packaging, and the sheet that it opens. */
export function DeduplicationV2SettingsModal({ ref, renderTrigger, ...options }: DeduplicationV2SettingsModalProps) {
  const sheet = useRef<SheetHandle>(null);
  const [session, setSession] = useState<Session | null>(null);
  const { config, state, summary, topics, confirm, reload, getSnapshot } = usePackagingSettings(options);
  useImperativeHandle(ref, () => ({ getSnapshot }));

  function onPress() {
    if (!config || !state) return void reload();
    setSession({ config, state });
    sheet.current?.show();
  }

  return (
    <>
      {renderTrigger?.({ summary, onPress }) ?? <SettingsItem title="智能包装" rightTxt={summary} onPress={onPress} />}
      <OptionSheet
        ref={sheet}
        title="青梧独家智能包装策略"
        titleAccessory={<DeduplicationV2Explanation color={getAccentColor(ACCENTS.help)} />}
        contentContainerStyle={styles.sheet}
        onHide={() => setSession(null)}
      >
        {session ? (
          <Editor
            {...session}
            topics={topics}
            onConfirm={(confirmed) => {
              sheet.current?.hide();
              confirm(session.config.rule_version, confirmed);
            }}
          />
        ) : null}
      </OptionSheet>
    </>
  );
}

type EditorProps = Session & { topics: readonly string[]; onConfirm: (state: DeduplicationV2State) => void };

function Editor({ config, state, topics, onConfirm }: EditorProps) {
  const [draft, dispatch] = useReducer(deduplicationV2Reducer, state);
  return (
    <>
      <ScrollView nestedScrollEnabled showsVerticalScrollIndicator={false} style={styles.panel}>
        <DeduplicationV2Panel config={config} state={draft} dispatch={dispatch} topics={topics} showTitle={false} />
      </ScrollView>
      <LinearButton
        text="确定"
        width={sheetRpx(650)}
        height={sheetRpx(90)}
        style={styles.confirm}
        onPress={() => onConfirm(draft)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  sheet: { height: '72%' },
  panel: { flex: 1, paddingHorizontal: sheetRpx(40) },
  confirm: { alignSelf: 'center', marginTop: sheetRpx(20), marginBottom: sheetRpx(40) },
});
