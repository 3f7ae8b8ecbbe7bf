import { useNavigation } from 'expo-router';
import { useEffect, useState } from 'react';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { useHomeConfig } from '../home/useHomeConfig';

/** The service's tabs and the active one. Other pages select it with the parameter `materialType`. */
export function useTemplateTabs() {
  const { material_tabs } = useHomeConfig().config;
  const { materialType } = useRouteParams<'materialType'>();
  // Stored by id, because a new configuration can reorder the tabs.
  const [selectedId, setSelectedId] = useState(materialType);
  const navigation = useNavigation<{ setParams: (params: { materialType: undefined }) => void }>();

  const tabs = material_tabs.map(({ material_type, tab_icon, tab_name }) => ({
    id: String(material_type),
    icon: tab_icon,
    label: tab_name,
  }));
  const active = Math.max(
    0,
    tabs.findIndex(({ id }) => id === selectedId),
  );
  // False until the configuration with this tab has loaded.
  const hasTab = tabs.some(({ id }) => id === materialType);
  useEffect(() => {
    if (!hasTab) return;
    setSelectedId(materialType);
    // Otherwise the parameter would replace the tab that the user selects later.
    navigation.setParams({ materialType: undefined });
  }, [materialType, hasTab, navigation]);

  return { tabs, active, select: (index: number) => setSelectedId(tabs[index]?.id) };
}
