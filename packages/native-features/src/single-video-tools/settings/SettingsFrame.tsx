import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingOverlay } from '../../components/loading/LoadingOverlay';
import { Page } from '../../components/Page';
import { rpx } from '../../core/theme/rpx';
import { RowCard } from '../../creation-settings/ToolRows';

/** What a host may set on each of these pages. */
export type SettingsPageProps = {
  title?: string;
  /** Packages by the service's rules instead of single switches. */
  enablePackagingV2?: boolean;
};

type SettingsFrameProps = Omit<SettingsPageProps, 'enablePackagingV2'> & {
  /** What the user waits for. */
  wait?: string | false;
  children: ReactNode;
};

/** The frame of the pages that set how videos are made. */
export const SettingsFrame = ({ title, wait, children }: SettingsFrameProps) => (
  <Page title={title}>
    <View style={styles.content}>{children}</View>
    {wait ? <LoadingOverlay title={wait} canGoback /> : null}
  </Page>
);

export const SettingsCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <RowCard>{children}</RowCard>
  </View>
);

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: rpx(20) },
  card: { marginVertical: rpx(20) },
});
