import type { ProductCase } from './productExamples';
import { applyExample, type ProductForm, setUploadedUrl, startProductForm } from './productForm';
import { toReferenceVideo } from './viral/referenceVideo';

const photo = (id: string) => ({ id, uri: `file:///${id}.jpg` });
const [cup, bag, lamp] = [photo('cup'), photo('bag'), photo('lamp')];
const form: ProductForm = { ...startProductForm({}), images: [cup, bag], description: '雨后', styleName: '国风' };

it('starts from the example that the user came from', () => {
  const item = JSON.stringify({ prompt: '镜头推近', product_image: 'https://a/1.jpg', icon_name: '' });
  expect(startProductForm({ item })).toEqual({
    images: [{ id: 'https://a/1.jpg', uri: 'https://a/1.jpg' }],
    description: '镜头推近',
    styleName: undefined,
    reference: toReferenceVideo('', ''),
  });
});

it('keeps what an example does not tell', () => {
  const example = { product_image: '', prompt: '开箱', original_video_url: '', cover_url: 'c' } as ProductCase;
  expect(applyExample(form, example)).toEqual({ ...form, description: '开箱' });
});

it('an uploaded photo stays in its place, and a removed one away', () => {
  const online = { ...bag, uri: 'https://cdn/bag.jpg' };
  expect(setUploadedUrl(form, bag.uri, online.uri)).toEqual({ ...form, images: [cup, online] });
  expect(setUploadedUrl(form, lamp.uri, online.uri)).toEqual(form);
});
