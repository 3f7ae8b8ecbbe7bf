import Expand from 'lucide-react-native/icons/expand';
import { CoverPicture } from '../../components/CoverPicture';
import { CornerButton } from '../../components/ownItems/OwnItemCard';
import type { NumberOrText } from '../../core/api/call';
import { COLORS } from '../../core/theme/designTokens';
import { rpx } from '../../core/theme/rpx';
import type { VideoGenDigitalHuman } from '../presenterSetup';
import { useVideoGenStore } from '../useVideoGenStore';
import { CardSelector } from './CardSelector';

type DigitalHumanSelectorProps = {
  digitalHumans: readonly VideoGenDigitalHuman[];
  value?: NumberOrText;
  onChange: (id: NumberOrText) => void;
};

export const DigitalHumanSelector = ({ digitalHumans, value, onChange }: DigitalHumanSelectorProps) => (
  <CardSelector
    items={digitalHumans}
    value={value}
    onChange={onChange}
    add={{ name: '添加数字人', pathname: '/(digitalHuman)/list' }}
    renderImage={({ avatar }) => <CoverPicture uri={avatar} width={rpx(196)} fadesIn />}
    renderButton={({ id, title }) => (
      <CornerButton label={`预览${title}`} onPress={() => useVideoGenStore.getState().setPreviewHuman(id)}>
        <Expand size={rpx(24)} color={COLORS.text} />
      </CornerButton>
    )}
  />
);
