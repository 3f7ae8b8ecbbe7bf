import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '../components/LoadFailed';
import { useLoadingCard } from '../components/loading/loadingCard';
import { ReloadFailed } from '../components/ReloadFailed';
import type { PolledQuery } from './usePolledQuery';

type QueryViewProps<Data> = {
  query: PolledQuery<Data>;
  waitingText: string;
  failedText?: string;
  children: (data: Data) => ReactNode;
};

/** Renders the data of a query, its loading card, or its error with a retry button. */
export function QueryView<Data>({ query, waitingText, failedText, children }: QueryViewProps<Data>) {
  const { data, hasFailed, error, retry } = query;
  useLoadingCard(data === undefined && !hasFailed, waitingText, { canGoback: true });
  if (hasFailed) return <LoadFailed error={error} title={failedText} onRetry={retry} />;
  if (data === undefined) return null;
  return (
    <View style={styles.view}>
      {children(data)}
      <ReloadFailed list={query} />
    </View>
  );
}

const styles = StyleSheet.create({ view: { flex: 1 } });
