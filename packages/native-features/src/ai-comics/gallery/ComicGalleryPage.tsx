import { EmptyState } from '../../components/EmptyState';
import { Page } from '../../components/Page';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { ComicGallery } from './ComicGallery';

/** AI漫画: the images of a finished comic. */
export function ComicGalleryPage() {
  const { task_id = '' } = useRouteParams<'task_id'>();
  return (
    <Page title="AI漫画">
      {task_id ? <ComicGallery key={task_id} taskId={task_id} /> : <EmptyState title="缺少漫画任务 ID" />}
    </Page>
  );
}
