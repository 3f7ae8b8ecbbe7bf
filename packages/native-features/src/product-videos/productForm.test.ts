import type { ProductCase } from './productExamples';
import { applyExample, createProductForm, type ProductForm, setUploadedUrl } from './productForm';
import { toReferenceVideo } from './viral/referenceVideo';

const createPhoto = (id: string) => ({ id, uri: `file:///${id}.jpg` });
const [cup, bag, lamp] = [createPhoto('cup'), createPhoto('bag'), createPhoto('lamp')];
const form: ProductForm = { ...createProductForm({}), images: [cup, bag], description: '雨后', styleName: '国风' };

it('starts with the inputs of the example that opened the page', () => {
  const item = JSON.stringify({ prompt: '镜头推近', product_image: 'https://a/1.jpg', icon_name: '' });
  expect(createProductForm({ item })).toEqual({
    images: [{ id: 'https://a/1.jpg', uri: 'https://a/1.jpg' }],
    description: '镜头推近',
    styleName: undefined,
    reference: toReferenceVideo('', ''),
  });
});

it('keeps the inputs that an example lacks', () => {
  const example = { product_image: '', prompt: '开箱', original_video_url: '', cover_url: 'c' } as ProductCase;
  expect(applyExample(form, example)).toEqual({ ...form, description: '开箱' });
});

it('stores the URL of an uploaded photo unless the user has removed it', () => {
  const online = { ...bag, uri: 'https://cdn/bag.jpg' };
  expect(setUploadedUrl(form, bag.uri, online.uri)).toEqual({ ...form, images: [cup, online] });
  expect(setUploadedUrl(form, lamp.uri, online.uri)).toEqual(form);
});
