import { type ComponentProps, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLoadingCard } from '../components/loading/loadingCard';
import { SettingsItem } from '../components/SettingsItem';
import type { StaticResource } from '../core/api/creationConfigApi';
import type { SheetHandle } from '../core/config.types';
import { COLORS, RADII } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';
import { BackgroundMusicModal } from './sheets/BackgroundMusicModal';
import { DramaTitleModal } from './sheets/DramaTitleModal';
import { DubbingModal, type SampleSheetHandle } from './sheets/DubbingModal';
import { SpeedModal } from './sheets/SpeedModal';
import { StatementModal } from './sheets/StatementModal';
import type { SoundOptions, ToolSettings } from './toolSettings';

/** What the rows need from the page of a tool. */
export type ToolRowProps = {
  config?: StaticResource;
  getSoundOptions: (config?: StaticResource) => SoundOptions;
  settings: ToolSettings;
  change: (next: Partial<ToolSettings>) => void;
  reload: () => Promise<StaticResource | undefined>;
};

export const RowCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

/** If the list is missing, `open` loads it first and then opens the sheet. */
function useListSheet({ config, getSoundOptions, reload }: ToolRowProps, list: 'voices' | 'tracks') {
  const sheet = useRef<SampleSheetHandle>(null);
  const [isOpening, setOpening] = useState(false);
  useLoadingCard(isOpening, '加载中...', { canGoback: true });
  const isLoaded = Boolean(getSoundOptions(config)[list]?.length);
  useEffect(() => {
    if (!isOpening || !isLoaded) return;
    setOpening(false);
    sheet.current?.show();
  }, [isOpening, isLoaded]);

  async function open() {
    if (isLoaded) return sheet.current?.show();
    setOpening(true);
    if (!getSoundOptions(await reload())[list]?.length) setOpening(false);
  }
  return { sheet, open };
}

export function VoiceRow({ name, ...page }: ToolRowProps & { name: string }) {
  const { voice } = page.settings;
  const { sheet, open } = useListSheet(page, 'voices');
  return (
    <>
      <SettingsItem title={name} rightTxt={voice?.voice_name} onPress={open} />
      <DubbingModal
        ref={sheet}
        list={page.getSoundOptions(page.config).voices}
        value={voice}
        setValue={(next) => page.change({ voice: next })}
      />
    </>
  );
}

type SpeedRowProps = { name: string; speed: number; maxSpeed?: number; onChange: (speed: number) => void };

/** The speaking rate of the voice. */
export function SpeedRow({ name, speed, maxSpeed, onChange }: SpeedRowProps) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem title={name} rightTxt={`${speed}x`} onPress={() => sheet.current?.show()} />
      <SpeedModal
        ref={sheet}
        defaultData={{ voiceSpeed: speed, maxSpeed }}
        setDefaultData={({ voiceSpeed }) => onChange(voiceSpeed)}
      />
    </>
  );
}

export function MusicRow(page: ToolRowProps) {
  const { isMusicOn, music, volumes } = page.settings;
  const { tracks, volume } = page.getSoundOptions(page.config);
  const { sheet, open } = useListSheet(page, 'tracks');
  return (
    <>
      <SettingsItem title="背景音乐" rightTxt={isMusicOn ? (music?.music_name ?? '请选择') : '关闭'} onPress={open} />
      <BackgroundMusicModal
        ref={sheet}
        switchValue={isMusicOn}
        setSwitchValue={(next) => page.change({ isMusicOn: next })}
        music={music}
        setMusic={(next) => page.change({ music: next })}
        list={tracks}
        volume={volume}
        volumeObj={volumes}
        setVolumeObj={(next) => page.change({ volumes: next })}
      />
    </>
  );
}

export function StatementRow({ settings: { statement }, change }: ToolRowProps) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem title="声明文案" rightTxt={statement || '请设置'} onPress={() => sheet.current?.show()} />
      <StatementModal ref={sheet} value={statement} setDefaultData={(next) => change({ statement: next })} />
    </>
  );
}

type NameRowProps = {
  name: string;
  value: string;
  onChange: (value: string) => void;
  placeholder?: string;
  /** Texts of the dialog. By default it is for the name of a drama. */
  dialogProps?: Pick<
    ComponentProps<typeof DramaTitleModal>,
    'title' | 'placeholder' | 'tip' | 'showTips' | 'maxLength'
  >;
};

/** The service checks the name for forbidden words. */
export function NameRow({ name, value, onChange, placeholder = '请输入', dialogProps }: NameRowProps) {
  const sheet = useRef<SheetHandle>(null);
  return (
    <>
      <SettingsItem title={name} rightTxt={value || placeholder} onPress={() => sheet.current?.show()} />
      <DramaTitleModal ref={sheet} {...dialogProps} value={value} setDefaultData={onChange} />
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: rpx(24),
    borderRadius: rpx(RADII.panel),
    overflow: 'hidden',
    backgroundColor: COLORS.panel,
  },
  // Cuts off the line below the last row. Rounding to whole pixels can make that line thicker than 1.
  rows: { marginBottom: -2 },
});
