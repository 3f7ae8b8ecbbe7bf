import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import { useInitialParams } from '../account/useInitialParams';
import banner from '../assets/images/shop/banner.webp';
import { AiNotice } from '../components/AiNotice';
import { LoadFailed } from '../components/LoadFailed';
import { LoadingOverlay } from '../components/loading/LoadingOverlay';
import { Page } from '../components/Page';
import { ScrollingForm } from '../components/ScrollingForm';
import { getShopProductDetailApi, type ShopProductDetail } from '../core/api/feedApi';
import { useRouteParams } from '../core/navigation/useRouteParams';
import { bang } from '../core/reports/bang';
import { rpx } from '../core/theme/rpx';
import { SubmitButton } from '../creation-settings/SubmitButton';
import { TemplateFields } from '../templates/detail/TemplateFields';
import { useTemplate } from '../templates/detail/useTemplate';
import { useTemplateForm } from '../templates/detail/useTemplateForm';

const TITLE = '电商AI视频';

/** 商品视频: creates a video like an example from the shop's feed, for the user's product. */
export function ShopDetail() {
  const { example_video_id = '' } = useRouteParams<'example_video_id'>();
  const { key } = useInitialParams();
  const { template, hasFailed, error, reload } = useTemplate(['shop-template', example_video_id], () =>
    getShopProductDetailApi({ example_video_id: Number(example_video_id) }),
  );
  return (
    <Page title={TITLE}>
      {template ? <ShopForm key={key} template={template} exampleId={example_video_id} /> : null}
      {!template && hasFailed ? <LoadFailed error={error} title="加载失败，请重试" onRetry={reload} /> : null}
      {!template && !hasFailed ? <LoadingOverlay title="加载中..." pointerEvents="none" /> : null}
    </Page>
  );
}

type ShopFormProps = { template: ShopProductDetail; exampleId: string };

function ShopForm({ template, exampleId }: ShopFormProps) {
  const { form, change, check, submit } = useTemplateForm(template, 0, {
    templateId: String(template.task_type),
    title: TITLE,
    from: 'shopDetail',
  });
  function reportAndCheck() {
    bang({ pageName: 'dianshangstart', actionID: 'click', type: 'tab', column1: exampleId || '0' });
    return check();
  }
  return (
    <>
      <ScrollingForm contentContainerStyle={styles.fields}>
        <Picture source={banner} style={styles.banner} />
        {/* Only the first field is for images of the product. The others keep the files of the template. */}
        <TemplateFields form={{ ...form, files: form.files.slice(0, 1) }} change={change} fileHint="导入商品图片" />
      </ScrollingForm>
      <View style={styles.footer}>
        <SubmitButton
          submitText="一键生成电商AI视频"
          forceDeferredLogin
          onBeforeSubmit={reportAndCheck}
          onHandleNext={submit}
        />
        <AiNotice />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  fields: { paddingHorizontal: rpx(20) },
  banner: { width: '100%', aspectRatio: 710 / 222 },
  footer: { paddingTop: rpx(16) },
});
