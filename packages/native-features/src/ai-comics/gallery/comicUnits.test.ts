import {
  formatVersionDate,
  getComicVersions,
  getUnitImageUrl,
  getVersionChanges,
  sortUnits,
  toComicUnits,
} from './comicUnits';

const createVersion = (version_id: string, created_at: string, is_selected = false) => ({
  version_id,
  created_at,
  is_selected,
  image_url: `${version_id}.jpg`,
});

const createUnit = (changes: object) => ({
  unit_id: '',
  image_url: '',
  error_message: '',
  story_summary: '',
  source_text: '',
  unit_index: undefined,
  image_status: undefined,
  is_golden_unit: false,
  image_versions: [],
  character_names: [],
  ...changes,
});

it('sorts units by their index and creates missing keys', () => {
  const units = toComicUnits(
    [{ unit_id: 'a', unit_index: 3 }, {}, { unit_index: 0 }, { unit_index: 2 }].map(createUnit),
    2,
  );
  expect(sortUnits(units).map(({ key }) => key)).toEqual(['unit-0', 'unit-2', 'a', 'unit-position-21']);
});

it.each([
  [
    'all versions by date',
    {
      image_versions: [
        createVersion('b', '2027-03-07T10:00'),
        createVersion('a', '2027-03-07T09:00'),
        createVersion('c', '2027-03-08'),
      ],
    },
    ['c 版本2', 'b 版本1', 'a 原始生成'],
  ],
  [
    'all versions in their order when dates are missing',
    { image_versions: [createVersion('a', ''), createVersion('b', '2027-03-07'), createVersion('c', '')] },
    ['c 版本2', 'b 版本1', 'a 原始生成'],
  ],
  ['the image itself when there are no versions', { image_url: 'only.jpg' }, [' 原始生成']],
  ['nothing when there is no image', {}, []],
])('lists %s', (_case, changes, expected) => {
  const [comicUnit] = toComicUnits([createUnit(changes)], 1);
  const versions = comicUnit ? getComicVersions(comicUnit) : [];
  expect(versions.map(({ version_id, label }) => `${version_id} ${label}`)).toEqual(expected);
});

it.each([
  ['the selected version with the URL from the response', 'b', 'sharper.jpg', 'sharper.jpg', ['b']],
  ['the selected version with its own URL when the response has none', 'b', '', 'b.jpg', ['b']],
  ['the URL from the response when its version is unknown', 'c', 'c.jpg', 'c.jpg', []],
])('shows %s', (_case, versionId, responseUrl, expectedUrl, selectedIds) => {
  const previous = createUnit({
    image_url: 'a.jpg',
    image_versions: [createVersion('a', '', true), createVersion('b', '')],
  });
  const changed = { ...previous, ...getVersionChanges(previous, versionId, responseUrl) };
  expect(getUnitImageUrl(changed)).toBe(expectedUrl);
  expect(changed.image_versions.flatMap(({ version_id, is_selected }) => (is_selected ? version_id : []))).toEqual(
    selectedIds,
  );
});

it.each([
  ['2027-03-07T09:05:00', '3月7日09:05'],
  ['昨天', '昨天'],
  ['', ''],
])('formats the date "%s" as "%s"', (created_at, expected) => expect(formatVersionDate(created_at)).toBe(expected));
