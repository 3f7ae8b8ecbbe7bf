import { useQuery } from '@tanstack/react-query';
import { type ComponentProps, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import emptyPicture from '../../assets/images/ic_no_content.png';
import { EmptyState } from '../../components/EmptyState';
import { LoadFailed } from '../../components/LoadFailed';
import { LoadingOverlay } from '../../components/loading/LoadingOverlay';
import { Page } from '../../components/Page';
import { PointerEventsType } from '../../components/pointerEvents';
import { TabPages } from '../../components/TabPages';
import { TabSwitcher } from '../../components/TabSwitcher';
import { getTutorialTabListApi } from '../../core/api/systemApi';
import { rpx } from '../../core/theme/rpx';
import { CourseGrid } from './CourseGrid';

type TabRowProps = ComponentProps<typeof TabSwitcher<number>>;

type CourseScreenProps = {
  renderTabSwitcher?: (props: TabRowProps) => ReactNode;
  showBackground?: boolean;
  courseButtonBorderColor?: string;
};

async function loadTabs() {
  const { data } = await getTutorialTabListApi();
  return data.list.map(({ category_id, category_name }) => ({ id: category_id, name: category_name }));
}

const renderDefaultSwitcher = (props: TabRowProps) => <TabSwitcher {...props} />;

/** 教程中心: tutorial videos by category. */
export function CourseScreen({
  renderTabSwitcher = renderDefaultSwitcher,
  showBackground = true,
  courseButtonBorderColor,
}: CourseScreenProps) {
  const {
    data: tabs,
    error,
    isError,
    refetch,
  } = useQuery({ queryKey: ['course-tabs'], queryFn: loadTabs, meta: { isPublic: true } });
  // Stored by id, because a reload can reorder the tabs.
  const [selectedId, setSelectedId] = useState<number>();
  const active = tabs?.find(({ id }) => id === selectedId) ?? tabs?.[0];
  return (
    <Page title="教程中心" color="#0D0E12" source={showBackground ? undefined : null}>
      {tabs && active ? (
        <>
          <View style={styles.tabs}>
            {renderTabSwitcher({
              tabs,
              activeTab: active.id,
              onTabPress: (id) => setSelectedId(Number(id)),
              contentStyle: styles.row,
              textActiveStyle: styles.activeName,
              textInactiveStyle: styles.name,
              contentPaddingStart: rpx(21),
              contentPaddingEnd: rpx(21),
            })}
          </View>
          <TabPages
            tabs={tabs}
            value={tabs.indexOf(active)}
            onChange={(index) => setSelectedId(tabs[index]?.id)}
            renderPage={({ id }, state) => (
              <CourseGrid categoryId={id} {...state} buttonBorderColor={courseButtonBorderColor} />
            )}
          />
        </>
      ) : null}
      {tabs && !active ? <EmptyState picture={emptyPicture} title="暂无课程数据" /> : null}
      {!tabs && isError ? <LoadFailed error={error} onRetry={() => void refetch()} /> : null}
      {!tabs && !isError ? <LoadingOverlay title="加载中..." pointerEvents={PointerEventsType.boxNone} /> : null}
    </Page>
  );
}

const styles = StyleSheet.create({
  tabs: { marginTop: rpx(20), marginBottom: rpx(33) },
  row: { gap: rpx(60), paddingBottom: rpx(14) },
  name: { fontSize: rpx(34), color: 'rgba(255, 255, 255, 0.6)' },
  activeName: { fontSize: rpx(36), lineHeight: rpx(50) },
});
