import type { DimensionValue } from 'react-native';
import { LinearButton } from '../components/LinearButton';
import { LONG_DEBOUNCE_MS } from '../core/navigation/pressFilter';
import { RequestPhotoPermission } from './RequestPhotoPermission';

type SaveButtonProps = {
  text: string;
  width: DimensionValue;
  isSaved: boolean;
  onSave: () => void;
};

/** Requests the permission to save to the phone's album, then calls `onSave`. */
export const SaveButton = ({ text, width, isSaved, onSave }: SaveButtonProps) => (
  <RequestPhotoPermission
    permission="write"
    delay={LONG_DEBOUNCE_MS}
    disabled={isSaved}
    style={{ width }}
    onPress={() => onSave()}
  >
    <LinearButton text={isSaved ? '已保存到相册' : text} width="100%" pressable={false} disabled={isSaved} />
  </RequestPhotoPermission>
);
