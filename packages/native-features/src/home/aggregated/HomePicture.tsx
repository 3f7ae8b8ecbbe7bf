import { CustomImage, type CustomImageProps } from '../../components/CustomImage';
import { optimiseImg } from '../../core/addresses';

type HomePictureProps = Omit<CustomImageProps, 'source'> & { address?: string; width: number };

/**
 * A picture of the service in the size in which it shows. Most of them are on the device already and belong to the
 * first frame: a placeholder or a fade would make the home flicker at every start.
 */
export const HomePicture = ({ address, width, ...rest }: HomePictureProps) => (
  <CustomImage
    source={{ uri: optimiseImg(address, width) }}
    placeholder={null}
    transition={null}
    loading="eager"
    {...rest}
  />
);
