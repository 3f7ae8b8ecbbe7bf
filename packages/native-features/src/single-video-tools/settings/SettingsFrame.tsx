import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingOverlay } from '../../components/loading/LoadingOverlay';
import { Page } from '../../components/Page';
import { rpx } from '../../core/theme/rpx';
import { RowCard } from '../../creation-settings/ToolRows';

/** Properties that host apps can set on the settings pages. */
export type SettingsPageProps = {
  title?: string;
  /** Packaging uses the strategies and limits of the service. By default each technique has its own switch. */
  enablePackagingV2?: boolean;
};

type SettingsFrameProps = Omit<SettingsPageProps, 'enablePackagingV2'> & {
  /** Shows a loading overlay with this text. */
  loadingText?: string | false;
  children: ReactNode;
};

/** The layout of the settings pages. */
export const SettingsFrame = ({ title, loadingText, children }: SettingsFrameProps) => (
  <Page title={title}>
    <View style={styles.content}>{children}</View>
    {loadingText ? <LoadingOverlay title={loadingText} canGoback /> : null}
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
