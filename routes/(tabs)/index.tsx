import { useUserStore } from 'native-features/src/account/userStore';
import { Header } from 'native-features/src/components/Header';
import { showToast } from 'native-features/src/components/toast';
import { splash } from 'platform/src/splash/splash';
import { useEffect } from 'react';
import { Text, View } from 'react-native';

export default function Index() {
  const user = useUserStore((state) => state.userInfo);
  useEffect(() => {
    splash.hideAsync();
    showToast('你好，创作者');
    useUserStore.getState().updateUserInfo();
  }, []);
  return (
    <View style={{ flex: 1, backgroundColor: '#121212' }}>
      <Header title="测试" />
      <Text style={{ color: '#fff' }}>{JSON.stringify(user)}</Text>
    </View>
  );
}
