import { CustomImage, type CustomImageProps } from '../../components/CustomImage';
import { optimiseImg } from '../../core/addresses';

type HomePictureProps = Omit<CustomImageProps, 'source'> & { address?: string; width: number };

/** A picture of the service in the size in which it shows. Until it is there, one sees what lies behind it. */
export const HomePicture = ({ address, width, ...rest }: HomePictureProps) => (
  <CustomImage source={{ uri: optimiseImg(address, width) }} placeholder={null} transition={null} loading="eager" {...rest} />
);
