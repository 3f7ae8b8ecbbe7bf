import { StyleSheet, View } from 'react-native';
import { PageBackground } from '../../components/PageBackground';
import { getTaskProgressConfig } from '../../components/pageConfig';
import { ViewContainer } from '../../components/ViewContainer';
import { TaskProgressView } from './TaskProgressView';
import { useTaskProgress } from './useTaskProgress';

export function TaskProgressPage() {
  const { title, retry, ...progress } = useTaskProgress();
  return (
    <PageBackground>
      <ViewContainer style={styles.page}>
        {getTaskProgressConfig().renderHeader(title)}
        <View style={styles.page}>
          <TaskProgressView {...progress} onRetry={retry} />
        </View>
      </ViewContainer>
    </PageBackground>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
