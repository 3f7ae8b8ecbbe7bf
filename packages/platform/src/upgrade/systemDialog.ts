import { Alert } from 'react-native';

/** A dialog of the system's own. Resolves to whether the user agreed. */
export const confirmInSystemDialog = (title: string, text: string, agree: string) =>
  new Promise<boolean>((resolve) => {
    Alert.alert(title, text, [
      { text: '取消', style: 'cancel', onPress: () => resolve(false) },
      { text: agree, onPress: () => resolve(true) },
    ]);
  });
