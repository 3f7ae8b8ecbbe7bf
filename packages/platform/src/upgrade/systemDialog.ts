import { Alert } from 'react-native';

/** Shows a dialog of the system. Resolves to true if the user confirms. */
export const confirmInSystemDialog = (title: string, text: string, confirmText: string) =>
  new Promise<boolean>((resolve) => {
    Alert.alert(title, text, [
      { text: '取消', style: 'cancel', onPress: () => resolve(false) },
      { text: confirmText, onPress: () => resolve(true) },
    ]);
  });
