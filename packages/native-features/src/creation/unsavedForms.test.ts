import { showPage } from '../../../../test/router';
import { layers, useLayerStore } from '../core/navigation/layers';
import { listUnsavedPages, markTouched } from './unsavedForms';

let mockForm = {};
jest.mock('./useFormState', () => ({ getFormValues: () => mockForm }));

/** Each case has a page of its own. */
let key = '';

const touch = markTouched;
const load = () => {
  mockForm = { text: '', model: '轻快' };
};
const write = () => {
  mockForm = { text: '归来', model: '轻快' };
};
const openSheet = () => void layers.show({ element: 'sheet', onBack() {} });
const hold = () => void layers.show({ kind: 'heldPage', onBack() {} });

const FORM = '/(shop)/ai-shop';
it.each([
  ['was only looked at', FORM, { text: '' }, [load], false],
  ['was touched once its settings had come', FORM, { text: '' }, [load, touch], false],
  ['was written into', FORM, { text: '' }, [load, touch, write], true],
  ['was written into and emptied again', FORM, { text: '' }, [load, touch, write, load], false],
  ['is written into in a sheet', FORM, { text: '' }, [load, touch, openSheet], true],
  ['keeps for itself what it holds', '/(shop)/ai-story', {}, [touch], true],
  ['keeps a recording', '/(voice)/create', {}, [touch], true],
  ['has nothing to fill in', '/(mine)/settings', {}, [touch], false],
  ['holds whoever wants to leave', '/(batch)/batchUpload', {}, [hold], true],
] as const)('a page that %s', (_case, address, form, steps, isUnsent) => {
  key = `${address} ${key}`;
  showPage(key, address);
  useLayerStore.setState({ layers: [] });
  mockForm = form;
  for (const step of steps) step();
  expect(listUnsavedPages()).toEqual(isUnsent ? [key] : []);
});
