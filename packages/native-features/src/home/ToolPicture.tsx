import { Picture } from 'platform/src/picture/Picture';
import { optimiseImg } from '../core/utils/urls';
import type { ToolIcon } from './toolIcons';

export const ToolPicture = ({ icon, style }: { icon: ToolIcon; style: { width: number; height: number } }) => (
  <Picture source={typeof icon === 'string' ? optimiseImg(icon, style.width) : icon} style={style} />
);
