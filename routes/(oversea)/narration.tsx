import { NarrationPage } from 'native-features/src/single-video-tools/narration/NarrationPage';

export default function OverseasNarration() {
  return <NarrationPage defaultClipType={23} />;
}
