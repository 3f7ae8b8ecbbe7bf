import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '../components/LoadFailed';
import { useLoadingCard } from '../components/loading/loadingCard';
import { ReloadFailed } from '../components/ReloadFailed';
import type { PolledQuery } from './usePolledQuery';

type FollowedViewProps<Data> = {
  followed: PolledQuery<Data>;
  waitingText: string;
  failedText?: string;
  children: (data: Data) => ReactNode;
};

/** Draws what the service says once it is there. */
export function QueryView<Data>({ followed, waitingText, failedText, children }: FollowedViewProps<Data>) {
  const { data, hasFailed, error, retry } = followed;
  useLoadingCard(data === undefined && !hasFailed, waitingText, { canGoback: true });
  if (hasFailed) return <LoadFailed error={error} title={failedText} onRetry={retry} />;
  if (data === undefined) return null;
  return (
    <View style={styles.view}>
      {children(data)}
      <ReloadFailed list={followed} />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1 } });
