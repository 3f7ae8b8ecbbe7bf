import { queryOptions } from '@tanstack/react-query';
import { getTaskProgressConfig } from '../components/pageConfig';
import { getTaskDetailApi } from '../core/api/taskApi';
import { forUser } from '../core/requests/queries';
import { forgetSucceeded } from '../creation/formerTask';

/** A task with its steps and what it has made. */
export const taskQuery = (task_id: string) =>
  queryOptions({
    queryKey: ['task', task_id],
    async queryFn() {
      const { getTaskDetailApi: get = getTaskDetailApi } = getTaskProgressConfig();
      const { data } = await forUser(() => get({ task_id }));
      forgetSucceeded([data.task]);
      return data;
    },
  });
