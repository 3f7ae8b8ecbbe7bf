import type { Mention } from '../creative-description/editorCall';
import { editStoryText, replaceStoryImages } from './storyMentions';

const mention = (start: number, assetId = 'a'): Mention => ({ start, end: start + 4, assetId });
const image = (id: string) => ({ id, uri: `file:///${id}.jpg` });

it.each<[string, string, string, number[]]>([
  ['begins anew before the picture', '我们@图片1结婚', '看我们@图片1结婚', [3]],
  ['goes on after it', '我们@图片1结婚', '我们@图片1结婚了', [2]],
  ['goes into its name', '我们@图片1结婚', '我们@图x片1结婚', []],
  ['is cleared', '我们@图片1结婚', '', []],
])('a text that %s', (_case, text, newText, starts) => {
  expect(editStoryText({ text, mentions: [mention(2)] }, newText)).toEqual({
    text: newText,
    mentions: starts.map((start) => mention(start)),
  });
});

const told = { text: '看@图片1和@图片2', mentions: [mention(1), mention(6, 'b')] };

it.each<[string, string[], string, Mention[]]>([
  ['one is gone', ['b'], '看和@图片1', [mention(2, 'b')]],
  ['they change places', ['b', 'a'], '看@图片2和@图片1', told.mentions],
  ['all are gone', [], '看和', []],
])('the text follows the pictures when %s', (_case, ids, text, mentions) => {
  const images = ids.map(image);
  expect(replaceStoryImages(told, images)).toEqual({ images, text, mentions });
});
