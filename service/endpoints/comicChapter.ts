import { createHash } from 'node:crypto';
import type { Person } from '../comicPictures.ts';
import { PLACES, type Place } from '../world.ts';

const SURNAMES =
  '赵钱孙李周吴郑王冯陈褚卫蒋沈韩杨朱秦尤许何吕施张孔曹严华金魏陶姜戚谢邹喻柏水窦章云苏潘葛范彭郎鲁韦昌马苗凤花方俞任袁柳唐罗薛伍余米贝姚孟顾尹江郭梅林钟徐邱骆高夏蔡田胡凌霍虞万卢莫洛叶白温楚陆宋萧裴傅阮程乔梁季纪墨慕小阿老';
const AFTER_A_NAME = '说道问答喊笑叹看望走站坐转抬低点摇皱推拿握把在是的了也却又就将和与跟对从向，。、：；！？“”…';
/** Words that begin like a name. */
const NO_NAMES =
  /^(许多|许久|周围|周末|马上|方向|方才|方法|高兴|高大|温柔|温暖|白天|白色|白云|黄昏|黄色|金色|水面|水里|江边|江面|花瓣|花园|花朵|张开|张嘴|云层|云朵|万一|万分|何况|何必|何时|任何|任由|严肃|严重|夏天|夏夜|小心|小声|小时|小小|小巷|小路|小城|老是|老远|林子|林间|梅花|柳树|柳枝|杨树|徐徐|程度|余下|余光|顾不|章节|苏醒|陆续|叶子|季节|纪念|墨水|尤其|郑重|朱红|华丽|陶醉|谢谢|范围|唐突|米饭|钟声|钟头|田野|田里|胡同|胡子|凌晨|凌乱|莫名|莫非|施展|贝壳|元宝|洛阳|楚楚)/;
const MOST_CHARACTERS = 4;

/** The same text always gets the same one. */
function pick<Item>(items: readonly Item[], text: string) {
  const number = createHash('md5').update(text).update(items.join()).digest().readUInt32BE();
  return items[number % items.length] as Item;
}

/** Who has said something belongs to it. */
const SENTENCE = /[^。！？\n]+[。！？]*(”[^。！？“\n]*[。！？]*)?/g;

/** Whom the chapter speaks of most: a surname and what follows it, up to a word that names don't contain. */
export function findNames(chapter: string) {
  const found = new Map<string, number>();
  for (const [name] of chapter.matchAll(
    new RegExp(`[${SURNAMES}][^${AFTER_A_NAME}\\s]{1,2}(?=[${AFTER_A_NAME}])`, 'g'),
  ))
    if (!NO_NAMES.test(name)) found.set(name, (found.get(name) ?? 0) + 1);
  const names = [...found].filter(([, times]) => times > 1).sort(([, one], [, other]) => other - one);
  // Some chapters are told by a hero without a name.
  return names.length > 0 ? names.slice(0, MOST_CHARACTERS).map(([name]) => name) : ['主角'];
}

const HAIRDOS = { 长发: 'long', 短发: 'short', 齐肩发: 'bob', 丸子头: 'bun' } as const;
const HAIR_COLOURS = { 黑: '#33233F', 棕: '#6B3A2E', 白: '#E6E3EE', 金: '#E3B04B', 红: '#B5392F', 银: '#C9CEDA' };
const COATS = {
  青: '#3F9E8C',
  红: '#D8433F',
  蓝: '#3D63C9',
  白: '#F1EEF8',
  黑: '#35313F',
  紫: '#8A4FC0',
  黄: '#E9B23C',
  粉: '#F08AAE',
  绿: '#4F9D57',
  灰: '#8B8D9A',
};
const PERSONALITIES = ['外冷内热，话不多但可靠', '爽朗直率，爱打抱不平', '温柔细腻，遇事冷静', '机灵好奇，总有新点子'];
const IDENTITIES = ['故事的主角', '主角的旧友', '初来乍到的旅人', '守着秘密的人'];

const keysOf = <Name extends string>(choices: Record<Name, unknown>) => Object.keys(choices) as Name[];

/** What the chapter tells of somebody. Each next one wears their hair differently. */
export function describeCharacter(chapter: string, name: string, place: number) {
  const hairdos = keysOf(HAIRDOS);
  const hair = `${pick(keysOf(HAIR_COLOURS).slice(0, 2), name)}色${hairdos[place % hairdos.length]}`;
  const coat = `${pick(keysOf(COATS), name)}色外套`;
  return {
    name,
    identity: IDENTITIES[place % IDENTITIES.length] ?? '',
    appearance: `${hair}，眉眼清秀`,
    clothing: `${coat}，深色长裤`,
    personality: pick(PERSONALITIES, name),
    supplement_text: '',
    visual_description: `${hair}，穿${coat}`,
    source_text: chapter.match(SENTENCE)?.find((sentence) => sentence.includes(name)) ?? '',
  };
}

/** The choice that the text names last. */
function lastNamed<Name extends string>(choices: Record<Name, string>, text: string, after = '') {
  const [latest] = keysOf(choices).sort(
    (one, other) => text.lastIndexOf(other + after) - text.lastIndexOf(one + after),
  );
  return latest && text.includes(latest + after) ? choices[latest] : undefined;
}

type Described = { appearance?: string; clothing?: string; supplement_text?: string };

/** How somebody is drawn follows from their description, and from what the user wishes. */
export function imagine({ appearance = '', clothing = '', supplement_text = '' }: Described): Person {
  const [hairWishes = '', coatWishes = ''] = [/[^，。；,]*发[^，。；,]*/, /[^，。；,]*[衣装裙袍衫套][^，。；,]*/].map(
    (about) => supplement_text.match(about)?.[0] ?? '',
  );
  return {
    hair: lastNamed(HAIRDOS, appearance + hairWishes) ?? 'short',
    hairColour: lastNamed(HAIR_COLOURS, appearance + hairWishes) ?? HAIR_COLOURS.黑,
    coat: lastNamed(COATS, clothing + coatWishes) ?? COATS.青,
  } as Person;
}

const SIGNS: Record<Place, RegExp> = {
  rain: /雨|雷|湿/,
  night: /夜|月|灯|星/,
  sea: /海|江|河|船|湖/,
  room: /屋|房|门|窗|桌|床/,
  day: /阳|晨|风|山|花/,
};
const findPlace = (text: string) => PLACES.find((place) => SIGNS[place].test(text)) ?? pick(PLACES, text);

const shorten = (text: string, length: number) => text.replace(/[“”「」]/g, '').slice(0, length);

/** Divides the chapter into as many scenes, if it has as many sentences. */
export function toScenes(chapter: string, count: number) {
  const sentences = Array.from(chapter.matchAll(SENTENCE), ({ index }) => index);
  const scenes = Math.min(count, sentences.length);
  const edge = (index: number) => sentences[Math.floor((index * sentences.length) / scenes)];
  return Array.from({ length: scenes }, (_, index) => {
    const source_text = chapter.slice(edge(index), edge(index + 1)).trim();
    const [opening = ''] = source_text.split(/[，。！？\n]/);
    const spoken = source_text.match(/“([^”]+)”/)?.[1] ?? opening;
    return {
      ...{ source_text, story_summary: shorten(opening, 12) },
      ...{ words: shorten(spoken, 20), place: findPlace(source_text) },
    };
  });
}
