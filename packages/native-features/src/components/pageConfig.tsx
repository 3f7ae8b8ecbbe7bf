import { getConfig, withDefaults } from '../core/config';
import type {
  AiTextRewriteOptions,
  BatchUploadOptions,
  OverseaNarrationOptions,
  TaskProgressOptions,
} from '../core/config.types';
import { ACCENTS } from '../core/look';
import { Header } from './Header';

/** The sections of the configuration whose defaults are drawn. */
const headerByTitle = (title: string) => <Header title={title} />;
const headerByProps: BatchUploadOptions['renderHeader'] = (props) => <Header {...props} />;

export const getTaskProgressConfig = () =>
  withDefaults<TaskProgressOptions>(getConfig().taskProgress, { homePath: '/', renderHeader: headerByTitle });

export const getBatchUploadConfig = () =>
  withDefaults<BatchUploadOptions>(getConfig().batchUpload, { homePath: '/', renderHeader: headerByProps });

export const getAiTextRewriteConfig = () =>
  withDefaults<AiTextRewriteOptions>(getConfig().aiTextRewrite, {
    renderHeader: headerByTitle,
    showTaskId: true,
    styleOptionSelectedVariant: 'image',
    styleOptionSelectedBorderColor: ACCENTS.writing,
  });

export const getOverseaNarrationConfig = () =>
  withDefaults<OverseaNarrationOptions>(getConfig().overseaNarration, {
    renderHeader: headerByProps,
    preContentLayout: 'scroll',
  });
