import { Picture } from 'platform/src/picture/Picture';
import { View } from 'react-native';
import aiLogo from '../../assets/images/home/ic_ai.webp';
import experienceNow from '../../assets/images/home/ic_experience_now.webp';
import { CoverPicture } from '../../components/CoverPicture';
import { PressableDebounce } from '../../components/PressableDebounce';
import { Text } from '../../components/Text';
import type { HomeV2Item } from '../homeV2Data';
import { postCard } from './categoryEvents';
import { navigateFromHomeV2Item, type SwitchTab } from './navigateFromHomeV2Item';
import type { CategorySectionStyles } from './useCategorySectionStyles';

type FeatureCardProps = {
  item: HomeV2Item;
  positionName: string;
  styles: CategorySectionStyles;
  isExperience?: boolean;
  hasImage: boolean;
  onSwitchTab?: SwitchTab;
};

export function FeatureCard({
  item,
  positionName,
  styles,
  isExperience = false,
  hasImage,
  onSwitchTab,
}: FeatureCardProps) {
  function open() {
    postCard('click', item, positionName);
    navigateFromHomeV2Item(item, onSwitchTab);
  }
  return (
    <PressableDebounce
      accessibilityRole="button"
      style={isExperience ? styles.experienceCard : styles.card}
      onPress={open}
    >
      {hasImage ? (
        <CoverPicture uri={item.cover} width={styles.card.width} contentFit={isExperience ? 'cover' : 'contain'} />
      ) : null}
      <View style={styles.cardHeader}>
        <Picture source={aiLogo} style={styles.aiLogo} />
        <Text numberOfLines={1} style={styles.cardName}>
          {item.name}
        </Text>
      </View>
      {isExperience ? <Picture source={experienceNow} style={styles.badge} /> : null}
    </PressableDebounce>
  );
}
