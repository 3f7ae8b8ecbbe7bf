import { ImagePickerStore } from './ImagePickerStore';

it('cancels a request when a newer one replaces it', async () => {
  const { request, resolve } = ImagePickerStore.getState();
  const older = request(9, 'all');
  const newer = request(3, 'images');
  await expect(older).resolves.toEqual({ canceled: true });
  expect(ImagePickerStore.getState()).toMatchObject({ maxCount: 3, mediaTypes: 'images' });

  resolve({ canceled: false, assets: [] });
  await expect(newer).resolves.toEqual({ canceled: false, assets: [] });
});
