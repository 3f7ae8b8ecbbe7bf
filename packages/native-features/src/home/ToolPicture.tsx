import type { ImageStyle } from 'react-native';
import { AppPicture } from '../components/AppPicture';
import { RemotePicture } from '../components/RemotePicture';
import type { ToolIcon } from './toolIcons';

export const ToolPicture = ({ icon, style }: { icon: ToolIcon; style: ImageStyle & { width: number } }) =>
  typeof icon === 'string' ? (
    <RemotePicture address={icon} width={style.width} style={style} />
  ) : (
    <AppPicture source={icon} style={style} />
  );
