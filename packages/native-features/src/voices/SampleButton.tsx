import Play from 'lucide-react-native/icons/play';
import type { StyleProp, ViewStyle } from 'react-native';
import { AudioPlaying } from '../components/audio/AudioPlaying';
import { CornerButton } from '../components/ownItems/OwnItemCard';
import { COLORS } from '../core/theme/designTokens';
import { rpx } from '../core/theme/rpx';

type SampleButtonProps = {
  /** The name of the voice. */
  name: string;
  isPlaying: boolean;
  corner: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** Plays a sample of a voice from its card, without selecting the voice. */
export const SampleButton = ({ name, isPlaying, corner, onPress }: SampleButtonProps) => (
  <CornerButton label={`${isPlaying ? '停止试听' : '试听'}${name}`} corner={corner} onPress={onPress}>
    {isPlaying ? <AudioPlaying color={COLORS.text} /> : <Play size={rpx(24)} color={COLORS.text} fill={COLORS.text} />}
  </CornerButton>
);
