import { useNavigation } from 'expo-router';
import { useEffect, useMemo, useState } from 'react';
import { useRouteParams } from '../core/pages/useRouteParams';
import { useHomeConfig } from '../home/useHomeConfig';

/** The service's tabs, and which of them is active. Other pages choose one with the parameter `materialType`. */
export function useTemplateTabs() {
  const { material_tabs } = useHomeConfig().config;
  const tabs = useMemo(
    () =>
      material_tabs.map(({ material_type, tab_icon, tab_name }) => ({
        id: String(material_type),
        icon: tab_icon,
        label: tab_name,
      })),
    [material_tabs],
  );
  const { materialType } = useRouteParams<'materialType'>();
  // Known by its id: a new configuration must not put another tab under the user's eyes.
  const [chosenId, setChosenId] = useState(materialType);
  const active = Math.max(
    0,
    tabs.findIndex(({ id }) => id === chosenId),
  );

  const navigation = useNavigation<{ setParams: (params: { materialType: undefined }) => void }>();
  useEffect(() => {
    const asked = tabs.find(({ id }) => id === materialType);
    // It may come with the next configuration.
    if (!asked) return;
    setChosenId(asked.id);
    // Used up, so that coming back later keeps the tab that the user chose.
    navigation.setParams({ materialType: undefined });
  }, [materialType, tabs, navigation]);

  return { tabs, active, select: (index: number) => setChosenId(tabs[index]?.id) };
}
