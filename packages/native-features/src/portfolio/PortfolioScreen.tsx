import { useNavigation } from 'expo-router';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTouristModeStore } from '../account/touristMode';
import { PageBackground } from '../components/PageBackground';
import { getPortfolioConfig } from '../core/config';
import { usePageBack } from '../core/navigation/usePageBack';
import { CategoryTabs } from './CategoryTabs';
import { PortfolioDeleteConfirmModal } from './PortfolioDeleteConfirmModal';
import { PortfolioEditBar } from './PortfolioEditBar';
import { PortfolioPages } from './PortfolioPages';
import { PortfolioRecordActions } from './PortfolioRecordActions';
import { ListSource } from './portfolioTabs';
import { SourceSwitch } from './SourceSwitch';
import { StatusFilters } from './StatusFilters';
import { DeleteType, useDeleteItems } from './useDeleteItems';
import { usePortfolioLifecycle } from './usePortfolioLifecycle';
import { usePortfolioStore } from './usePortfolioStore';
import { useSelection } from './useSelection';

type TabOptions = { tabBarStyle?: { display: 'none' } };

function useHideTabBar(isHidden: boolean) {
  const navigation = useNavigation<{ setOptions: (options: TabOptions) => void }>();
  useLayoutEffect(() => {
    if (!isHidden) return;
    navigation.setOptions({ tabBarStyle: { display: 'none' } });
    return () => navigation.setOptions({ tabBarStyle: undefined });
  }, [isHidden, navigation]);
}

/** 作品集: the tasks of the last 30 days. */
export function PortfolioScreen() {
  const { isSignedIn, isShown } = usePortfolioLifecycle();
  const cloud = useTouristModeStore((state) => state.cloud);
  const source = usePortfolioStore((state) => state.source);
  const isEditing = usePortfolioStore((state) => state.isEditing);
  const { toggleEditing } = usePortfolioStore.getState();
  const selection = useSelection();
  const { openDialog, dialogProps } = useDeleteItems(selection.selectedIds);
  useHideTabBar(isEditing);
  usePageBack(isEditing, toggleEditing);

  return (
    <PageBackground source={getPortfolioConfig().pageBackgroundSource}>
      <View style={[styles.page, { paddingTop: useSafeAreaInsets().top }]}>
        {cloud ? null : <SourceSwitch />}
        {source === ListSource.OWN ? (
          <>
            <CategoryTabs />
            <StatusFilters />
            <PortfolioRecordActions
              isSignedIn={isSignedIn}
              isEditing={isEditing}
              onClearFailedRecords={() => openDialog(DeleteType.ALL_FAILED)}
              onToggleEditMode={toggleEditing}
            />
          </>
        ) : null}
        <PortfolioPages key={`${source}-${cloud}`} source={source} cloud={cloud} isShown={isShown} />
      </View>
      {isEditing ? (
        <PortfolioEditBar selection={selection} onDeletePress={() => openDialog(DeleteType.SELECTED)} />
      ) : null}
      <PortfolioDeleteConfirmModal {...dialogProps} />
    </PageBackground>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
