import { presenterConfig, type VideoGenField } from './presenterApi';
import { findEmptyField, getFieldKind, getFieldText, type PresenterForm } from './presenterFields';
import { type PresenterSetup, readSetup } from './presenterSetup';

const createField = (values: Partial<VideoGenField>): VideoGenField => ({
  field: 'x',
  field_type: '',
  description: '',
  required: true,
  is_show: true,
  value: '',
  default_value: '',
  ...values,
});
const items = [{ id: 1 }];

it.each<[string, Partial<VideoGenField>, ReturnType<typeof getFieldKind>]>([
  ['the picture-in-picture switch by its name', { field: 'enable_picture_in_picture' }, 'pictureInPicture'],
  [
    'every field of the type "switch" as picture-in-picture',
    { field: 'voice', field_type: 'switch' },
    'pictureInPicture',
  ],
  [
    'a boolean named after pictures as picture-in-picture',
    { field: 'usePicture', field_type: 'boolean' },
    'pictureInPicture',
  ],
  ['any other boolean as a switch', { field: 'subtitle', field_type: 'boolean' }, 'switch'],
  ['a voice by its list, despite the name', { field: 'digital_human', voices: items }, 'voice'],
  ['a digital human by its list, despite a list of voices', { digital_humans: items, voices: items }, 'digitalHuman'],
  ['a voice by its name, despite the type', { field: 'bgAudio', field_type: 'image' }, 'voice'],
  ['a digital human by its type', { field_type: 'digital_human' }, 'digitalHuman'],
  ['an unsupported type', { field_type: 'constructor' }, 'unknown'],
])('recognizes %s', (_case, values, expected) => {
  expect(getFieldKind(createField(values))).toBe(expected);
});

function readResponse(data: unknown): PresenterSetup {
  const config = presenterConfig(data);
  if (typeof config === 'symbol') throw new Error('The response is invalid');
  return readSetup(config, 'https://cdn.test/');
}

const setup = readResponse({
  data: {
    task_type: 7,
    fields: [
      null,
      {
        field: 'human',
        digital_humans: [
          { id: '5', avatar: '/a.jpg' },
          { id: 6, source: 2, name: '阿青' },
        ],
      },
    ],
    voices: [{ id: 1, is_use: true, url: '//b.mp3' }, { id: 2, type: 2, is_use: true }, {}],
  },
});

it('reads flat and nested responses, and puts the user’s own items first', () => {
  expect(setup).toMatchObject({
    taskType: 7,
    digitalHumans: [
      { id: 6, title: '阿青', avatar: '' },
      { id: '5', title: '数字人 5', avatar: 'https://cdn.test/a.jpg' },
    ],
    voices: [
      { id: 2, title: '声音 2' },
      { id: 1, url: '//b.mp3' },
    ],
    rawVoices: [{ id: 1 }, { id: 2 }],
  });
  expect(readResponse({ fields: [{ field: 'x' }] })).toMatchObject({ taskType: 193, voices: [] });
});

const local = { id: '9', uri: 'file:///a.jpg' };
const presetUrl = 'https://cdn.test/room.jpg';

it.each<[string, Partial<VideoGenField>, PresenterForm[string], string]>([
  ['a selected digital human', { field_type: 'digital_human' }, 5, '5'],
  ['nothing for a deleted digital human', { field_type: 'digital_human' }, 8, ''],
  ['nothing while no digital human is selected', { field_type: 'digital_human' }, undefined, ''],
  ['the default voice', { field_type: 'voice', default_value: '1' }, undefined, '2'],
  ['a preset image', { field_type: 'image', value: ' ', default_value: presetUrl }, undefined, presetUrl],
  ['an image from the album', { field_type: 'image', value: presetUrl }, local, local.uri],
  ['nothing for a removed image', { field_type: 'image', value: presetUrl }, null, ''],
  ['a switch that is on by default', { field_type: 'boolean', default_value: 'true' }, undefined, 'true'],
  ['a switch that was turned off', { field_type: 'boolean', default_value: 'true' }, false, 'false'],
  ['a volume without its leading zero', { field_type: 'slider', default_value: '08' }, undefined, '8'],
  ['a volume of 0', { field_type: 'slider', default_value: '80' }, 0, '0'],
  ['the default volume', { field_type: 'slider' }, undefined, '80'],
])('sends %s', (_case, values, input, expected) => {
  const field = createField(values);
  const form = { x: input };
  expect(getFieldText(field, setup, form)).toBe(expected);
  expect(findEmptyField({ ...setup, fields: [field] }, form)).toBe(expected ? undefined : field);
});

it.each([{ is_show: false }, { required: false }, { field_type: 'hologram' }])(
  'does not require input for a field with %j',
  (values) => {
    const field = createField({ field_type: 'voice', ...values });
    expect(findEmptyField({ ...setup, voices: [], fields: [field] }, {})).toBeUndefined();
  },
);
