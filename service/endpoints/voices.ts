import { randomInt } from 'node:crypto';
import { type Api, type Call, getPage } from '../api.ts';
import { assertValid, isUrl, readName } from '../forms.ts';
import { delayListing, isListed } from '../newItems.ts';
import { listVoices } from '../toolOptions.ts';
import { registerOwnItems } from './ownItems.ts';

const BUILT_IN = 1;
const OWN = 2;

const PASSAGES = [
  '清晨的菜市场最热闹，刚摘的青菜还带着露水。阿婆挑了一把小葱，笑着说中午给孙子做葱油面。',
  '傍晚的江边吹来一阵凉风，远处的货船慢慢开过。我们坐在台阶上分着吃西瓜，谁也不急着回家。',
  '周末的图书馆里很安静，只听得见翻书的声音。我在靠窗的位置坐下，一抬头就看见满树的银杏叶。',
];

const REWRITE_STYLES = ['口语化', '更有悬念', '更简短', '更有感染力'];

const listBuiltIn = (call: Call) =>
  listVoices(call).flatMap(({ list: [firstVoice] }, index) =>
    firstVoice
      ? [
          {
            id: index + 1,
            name: firstVoice.voice_name,
            url: firstVoice.audio_link,
            duration: 5,
            source: BUILT_IN,
            created_at: 0,
          },
        ]
      : [],
  );

/** The user's own voices come first. */
export const listRecordings = (call: Call) => [
  ...call.database.data.voices
    .filter((voice) => voice.passid === call.user?.passid && isListed(voice))
    .map(({ passid: _owner, ...voice }) => ({ ...voice, source: OWN })),
  ...listBuiltIn(call),
];

export function registerVoices(api: Api) {
  const path = '/api/hot_video_replicate/audio_recording';
  let passageIndex = 0;

  api.get(`${path}/list`, (call) => {
    call.requireUser();
    return { list: getPage(call, listRecordings(call)).list };
  });

  api.post(`${path}/add`, ({ requireUser, body, database }) => {
    const { passid } = requireUser();
    const { name, url, duration } = body;
    assertValid(isUrl(url), '音频地址无效，请重新上传');
    const voice = {
      id: randomInt(10 ** 6, 10 ** 9),
      passid,
      name: readName(name, '声音名称'),
      url,
      duration: Number(duration),
      created_at: Math.floor(Date.now() / 1000),
    };
    database.data.voices.unshift(voice);
    delayListing(voice);
    database.save();
  });

  registerOwnItems(api, path, 'voices', '声音不存在');

  api.get('/api/hot_video_replicate/random_script', ({ requireUser }) => {
    requireUser();
    passageIndex = (passageIndex + 1) % PASSAGES.length;
    return {
      // The real service can put the text into a record of its own.
      data: { script: PASSAGES[passageIndex] },
      rewrite: REWRITE_STYLES.map((name, index) => ({ id: index + 1, name })),
    };
  });
}
