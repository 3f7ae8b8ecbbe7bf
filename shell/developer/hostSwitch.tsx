import { PressableDebounce } from 'native-features/src/components/PressableDebounce';
import { BottomSheet } from 'native-features/src/components/sheets/BottomSheet';
import { Text } from 'native-features/src/components/Text';
import { getHostSwitchProjectName } from 'native-features/src/core/config';
import type { SheetHandle } from 'native-features/src/core/config.types';
import { layers } from 'native-features/src/core/navigation/layers';
import { rpx } from 'native-features/src/core/theme/rpx';
import { environment } from 'platform/src/environment/environment';
import { settings } from 'platform/src/settings/settings';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

const ENVIRONMENTS = Object.keys(settings.hosts);

/** Opens a sheet that selects the environments of the app and of the sibling product's pages. */
export function pushHostSwitch() {
  const layer = layers.show({ element: <HostSwitch onClosed={() => layers.hide(layer)} /> });
}

function HostSwitch({ onClosed }: { onClosed: () => void }) {
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => sheet.current?.show(), []);
  return (
    <BottomSheet ref={sheet} title="切换环境" onHide={onClosed}>
      <Project name={getHostSwitchProjectName()} />
      <Project name="orvo" />
    </BottomSheet>
  );
}

function Project({ name }: { name: string }) {
  const [selected, setSelected] = useState('');
  useEffect(() => {
    environment.getEnv(name).then((saved) => setSelected(saved || 'online'));
  }, [name]);

  function select(next: string) {
    environment.setEnv(name, next);
    setSelected(next);
  }

  return (
    <View style={styles.project}>
      <Text style={styles.name}>{name}</Text>
      <View accessibilityRole="radiogroup" aria-label={name} style={styles.environments}>
        {ENVIRONMENTS.map((environmentName) => (
          <PressableDebounce
            key={environmentName}
            accessibilityRole="radio"
            aria-checked={environmentName === selected}
            style={[styles.environment, environmentName === selected && styles.selected]}
            onPress={() => select(environmentName)}
          >
            <Text style={styles.label}>{environmentName}</Text>
          </PressableDebounce>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  project: { gap: rpx(20), paddingHorizontal: rpx(32), paddingBottom: rpx(40) },
  name: { color: 'rgba(255, 255, 255, 0.6)', fontSize: rpx(28) },
  environments: { flexDirection: 'row', flexWrap: 'wrap', gap: rpx(16) },
  environment: {
    minWidth: rpx(144),
    height: rpx(72),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(16),
    borderWidth: rpx(2),
    borderColor: 'transparent',
    backgroundColor: 'rgba(255, 255, 255, 0.06)',
  },
  selected: { borderColor: '#8B66FF' },
  label: { color: '#fff', fontSize: rpx(28) },
});
