/// <reference types="expo/types" />

type ImageFile = import('react-native').ImageRequireSource;

declare module '*.png' {
  const source: ImageFile;
  export default source;
}
declare module '*.webp' {
  const source: ImageFile;
  export default source;
}
declare module '*.jpg' {
  const source: ImageFile;
  export default source;
}
