import { useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { useHomeConfig } from '../home/useHomeConfig';

/** The service's tabs, and which of them is active. Other pages choose one with the parameter `materialType`. */
export function useTemplateTabs() {
  const { material_tabs } = useHomeConfig().config;
  const { materialType } = useRouteParams<'materialType'>();
  // Known by its id: a new configuration must not put another tab under the user's eyes.
  const [chosenId, setChosenId] = useState(materialType);
  const navigation = useNavigation<{ setParams: (params: { materialType: undefined }) => void }>();

  const tabs = material_tabs.map(({ material_type, tab_icon, tab_name }) => ({
    id: String(material_type),
    icon: tab_icon,
    label: tab_name,
  }));
  const active = Math.max(
    0,
    tabs.findIndex(({ id }) => id === chosenId),
  );
  // It may come with the next configuration.
  const isOffered = tabs.some(({ id }) => id === materialType);
  useEffect(() => {
    if (!isOffered) return;
    setChosenId(materialType);
    // Used up, so that coming back later keeps the tab that the user chose.
    navigation.setParams({ materialType: undefined });
  }, [materialType, isOffered, navigation]);

  return { tabs, active, select: (index: number) => setChosenId(tabs[index]?.id) };
}
