import { Tabs } from 'expo-router/js-tabs';
import { JgAreaInnerBottomSheet } from 'native-features/src/home/aggregated/JgAreaInnerBottomSheet';
import { jgInnerToolsSheetRef, useJgInnerToolsStore } from 'native-features/src/home/aggregated/useJgInnerToolsStore';
import { ActivityPopupModal } from '../home/ActivityPopupModal';
import { CustomTabBar } from './CustomTabBar';
import { TABS } from './tabs';

const closeAllToolsSheet = { focus: () => jgInnerToolsSheetRef.current?.hide() };

export function TabLayout() {
  return (
    <>
      <Tabs screenOptions={{ headerShown: false }} tabBar={(props) => <CustomTabBar {...props} />}>
        {TABS.map(({ name, label, testID }) => (
          <Tabs.Screen
            key={name}
            name={name}
            options={{ title: label, tabBarButtonTestID: testID }}
            listeners={name === 'portfolio' ? closeAllToolsSheet : undefined}
          />
        ))}
      </Tabs>
      <ActivityPopupModal />
      <AllToolsSheet />
    </>
  );
}

/** A separate component, so that a new list doesn't render the tabs again. */
function AllToolsSheet() {
  const jgAreaInner = useJgInnerToolsStore((state) => state.jgAreaInner);
  const runBeforeNavigateIfAny = useJgInnerToolsStore((state) => state.runBeforeNavigateIfAny);
  return (
    <JgAreaInnerBottomSheet
      ref={jgInnerToolsSheetRef}
      categories={jgAreaInner}
      onBeforeItemNavigate={runBeforeNavigateIfAny}
    />
  );
}
