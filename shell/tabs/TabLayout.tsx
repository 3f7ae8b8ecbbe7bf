import { Tabs } from 'expo-router/js-tabs';
import { ActivityPopupModal } from '../home/ActivityPopupModal';
import { useRouteFiles } from '../routeFiles';
import { CustomTabBar } from './CustomTabBar';
import { TABS } from './tabs';

export function TabLayout() {
  const routeFiles = useRouteFiles();
  return (
    <>
      <Tabs screenOptions={{ headerShown: false }} tabBar={(props) => <CustomTabBar {...props} />}>
        {TABS.filter(({ name }) => routeFiles.has(`(tabs)/${name}`)).map(({ name, label, testID }) => (
          <Tabs.Screen key={name} name={name} options={{ title: label, tabBarButtonTestID: testID }} />
        ))}
      </Tabs>
      <ActivityPopupModal />
    </>
  );
}
