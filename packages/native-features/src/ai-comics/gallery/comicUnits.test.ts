import {
  formatVersionDate,
  getComicVersions,
  getUnitPicture,
  inStoryOrder,
  showVersion,
  toComicUnits,
} from './comicUnits';

const version = (version_id: string, created_at: string, is_selected = false) => ({
  ...{ version_id, created_at, is_selected },
  image_url: `${version_id}.jpg`,
});

const unit = (changes: object) => ({
  ...{ unit_id: '', image_url: '', error_message: '', story_summary: '', source_text: '' },
  ...{ unit_index: undefined, image_status: undefined, is_golden_unit: false },
  image_versions: [],
  character_names: [],
  ...changes,
});

it('pictures stand as the story goes, and each can be told apart', () => {
  const units = toComicUnits([{ unit_id: 'a', unit_index: 3 }, {}, { unit_index: 0 }, { unit_index: 2 }].map(unit), 2);
  expect(inStoryOrder(units).map(({ key }) => key)).toEqual(['unit-0', 'unit-2', 'a', 'unit-position-21']);
});

it.each([
  [
    'by their time',
    {
      image_versions: [version('b', '2027-03-07T10:00'), version('a', '2027-03-07T09:00'), version('c', '2027-03-08')],
    },
    ['c 版本2', 'b 版本1', 'a 原始生成'],
  ],
  [
    'as they come without a time',
    { image_versions: [version('a', ''), version('b', '2027-03-07'), version('c', '')] },
    ['c 版本2', 'b 版本1', 'a 原始生成'],
  ],
  ['the picture itself', { image_url: 'only.jpg' }, [' 原始生成']],
  ['none', {}, []],
])('versions of a picture: %s', (_case, changes, expected) => {
  const [known] = toComicUnits([unit(changes)], 1);
  const versions = known ? getComicVersions(known) : [];
  expect(versions.map(({ version_id, label }) => `${version_id} ${label}`)).toEqual(expected);
});

it.each([
  ['the version and address that the service names', 'b', 'sharper.jpg', 'sharper.jpg', ['b']],
  ['the known address of the version', 'b', '', 'b.jpg', ['b']],
  ['an address whose version is not known yet', 'c', 'c.jpg', 'c.jpg', []],
])('a comic shows %s', (_case, chosen, address, picture, selected) => {
  const known = unit({ image_url: 'a.jpg', image_versions: [version('a', '', true), version('b', '')] });
  const shown = { ...known, ...showVersion(known, chosen, address) };
  expect(getUnitPicture(shown)).toBe(picture);
  expect(shown.image_versions.flatMap(({ version_id, is_selected }) => (is_selected ? version_id : []))).toEqual(
    selected,
  );
});

it.each([
  ['2027-03-07T09:05:00', '3月7日09:05'],
  ['昨天', '昨天'],
  ['', ''],
])('the time "%s" reads "%s"', (created_at, expected) => expect(formatVersionDate(created_at)).toBe(expected));
