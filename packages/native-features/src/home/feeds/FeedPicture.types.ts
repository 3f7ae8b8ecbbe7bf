export type FeedPictureProps = {
  address?: string;
  /** In which it shows: the picture is asked for in that size. */
  width: number;
};
