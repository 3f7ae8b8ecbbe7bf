export { VideoMarkAddPre as default } from 'native-features/src/single-video-tools/watermark/VideoMarkAddPre';
