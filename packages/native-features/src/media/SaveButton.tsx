import type { DimensionValue } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { RequestPhotoPermission } from './RequestPhotoPermission';

const PRESS_PAUSE_MS = 800;

type SaveButtonProps = {
  text: string;
  width: DimensionValue;
  /** There is nothing left to save. */
  isSaved: boolean;
  onSave: () => void;
};

/** Saves what a page shows into the phone's album. */
export const SaveButton = ({ text, width, isSaved, onSave }: SaveButtonProps) => (
  <RequestPhotoPermission
    permission="write"
    delay={PRESS_PAUSE_MS}
    disabled={isSaved}
    style={{ width }}
    onPress={() => onSave()}
  >
    <LinearButton text={isSaved ? '已保存到相册' : text} width="100%" pressable={false} disabled={isSaved} />
  </RequestPhotoPermission>
);
