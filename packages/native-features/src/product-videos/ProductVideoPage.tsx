import { useRef } from 'react';
import { useInitialParams } from '../account/useInitialParams';
import { CaseSheet } from '../components/hotCases/CaseSheet';
import type { ExampleSheetHandle } from '../components/hotCases/ExampleSheet';
import { HotCases } from '../components/hotCases/HotCases';
import { ToolPage } from '../creation-settings/ToolPage';
import { VideoChoiceBlock } from '../video-models/VideoChoiceBlock';
import { ProductDescription } from './ProductDescription';
import { ProductImages } from './ProductImages';
import type { ProductCase } from './productExamples';
import type { ProductParams } from './productForm';
import { AI_SHOP, DRAMA_SHOP, type ProductTool, VIRAL_REPLICATE } from './productTools';
import { useProductForm } from './useProductForm';
import { CaseCompareSheet } from './viral/CaseCompareSheet';
import { ReferenceVideoInput } from './viral/ReferenceVideoInput';

export const DramaShopHome = () => <ProductVideoPage tool={DRAMA_SHOP} />;
export const AiShop = () => <ProductVideoPage tool={AI_SHOP} />;
export const ViralReplicateHome = () => <ProductVideoPage tool={VIRAL_REPLICATE} />;

/** 剧情带货, AI带货 and 电商爆款复刻: create videos that advertise a product. */
function ProductVideoPage({ tool }: { tool: ProductTool }) {
  const { initialParams, key } = useInitialParams<keyof ProductParams>();
  return <ProductVideoForm key={key} tool={tool} params={initialParams} />;
}

function ProductVideoForm({ tool, params }: { tool: ProductTool; params: ProductParams }) {
  const state = useProductForm(tool, params);
  const { form, change, video } = state;
  const exampleSheet = useRef<ExampleSheetHandle<ProductCase>>(null);
  return (
    <ToolPage
      title={tool.title}
      submitText="开始创作"
      disabled={(!video.choice && !video.hasFailed) || state.isStyleLoading}
      taskType={tool.taskType}
      onBeforeSubmit={state.check}
      onHandleNext={state.create}
    >
      <HotCases
        hasCategories
        categories={state.categories}
        collapsedStorage={tool.collapsedStorage}
        hasFailed={state.hasExamplesError}
        error={state.examplesError}
        onRetry={state.reloadExamples}
        onCasePress={(example) => exampleSheet.current?.show(example)}
      />
      {tool.description ? null : (
        <ReferenceVideoInput value={form.reference} onChange={(reference) => change({ reference })} />
      )}
      <ProductImages value={form.images} onChange={(images) => change({ images })} hint={tool.photoHint} />
      {tool.description ? (
        <ProductDescription state={state} assistant={tool.description} hasStyle={tool.hasStyle} />
      ) : null}
      <VideoChoiceBlock state={video} hasRegion={tool.hasRegion} />
      {tool.description ? (
        <CaseSheet ref={exampleSheet} pictureTitle={tool.description.imagesTitle} onTry={state.applyExample} />
      ) : (
        <CaseCompareSheet ref={exampleSheet} onTry={state.applyExample} />
      )}
    </ToolPage>
  );
}
