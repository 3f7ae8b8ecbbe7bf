export { VideoDuplicateV2Pre as default } from 'native-features/src/creation-settings/packaging/VideoDuplicateV2Pre';
