import type { RefObject } from 'react';
import type { ToolRowProps } from '../ToolRows';
import { type DeduplicationV2SettingsHandle, DeduplicationV2SettingsModal } from './DeduplicationV2SettingsModal';

type PackagingV2RowProps = Pick<ToolRowProps, 'config' | 'reload'> & {
  taskType: number;
  packaging: RefObject<DeduplicationV2SettingsHandle | null>;
};

export const PackagingV2Row = ({ config, reload, taskType, packaging }: PackagingV2RowProps) => (
  <DeduplicationV2SettingsModal
    ref={packaging}
    resource={config}
    isLoading={!config}
    taskType={taskType}
    onReload={reload}
  />
);
