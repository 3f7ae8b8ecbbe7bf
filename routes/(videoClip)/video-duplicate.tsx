export { VideoDuplicateV2Pre as default } from 'native-features/src/single-video-tools/packaging/VideoDuplicateV2Pre';
