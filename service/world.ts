import { existsSync, mkdtempSync } from 'node:fs';
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { TaskOutcome } from './tasks/taskOutcome.ts';

export type User = {
  passid: number;
  uid: string;
  phone: string;
  nickname: string;
  avatar: string;
  invite_code: string;
  show_referral_code_fill: number;
  is_first_login: number;
  is_pop_rating: number;
};

export type Task = {
  task_id: string;
  /** Whose it is. */
  passid: number;
  task_type: number;
  name: string;
  category_id: number;
  extra: string;
  /** The body that asked for it. */
  request: Record<string, unknown>;
  /** Its progress follows from the time that has passed since. */
  submittedAt: number;
  outcome: TaskOutcome;
  /** 0: the user's own works, 1: videos fed to other platforms. */
  list_source: number;
  /** The sample film that it ends with, whatever was asked. */
  film?: string;
  comic?: Comic;
  /** How its rolling text was set, as the app writes it. */
  layout?: string;
};

/** What can be drawn again. Every version stays. */
export type Drawing = {
  /** Names of pictures. */
  versions: string[];
  /** When the latest was begun. */
  begunAt: number;
};

export type ComicCharacter = Record<
  | 'name'
  | 'identity'
  | 'appearance'
  | 'clothing'
  | 'personality'
  | 'supplement_text'
  | 'visual_description'
  | 'source_text',
  string
>;

export const PLACES = ['day', 'night', 'rain', 'room', 'sea'] as const;
export type Place = (typeof PLACES)[number];
export type ComicScene = { story_summary: string; source_text: string; words: string; place: Place };

/** Made in steps, each when its user asks for it. */
export type Comic = {
  input: Record<'aspect_ratio' | 'art_style' | 'novel_name' | 'novel_text', string>;
  /** 1: characters, 2: the first picture, 3: all pictures. */
  step: number;
  /** Why that step goes wrong. */
  problem?: string;
  characters: (ComicCharacter & Drawing)[];
  scenes: (ComicScene & Drawing & { chosen: number /** When each version was asked for. */; askedAt: number[] })[];
  /** Cues that have made something go wrong already. */
  spentWords: string[];
  /** Pictures to download in one file. */
  packages?: { [id: string]: { names: string[]; begunAt: number } | undefined };
};

type DigitalHuman = {
  id: number;
  passid: number;
  name: string;
  avatar: string;
  /** Makes it. */
  task_id: string;
};

type Voice = {
  id: number;
  passid: number;
  name: string;
  url: string;
  /** Seconds. */
  duration: number;
  /** Unix time. */
  created_at: number;
};

type Storyboard = {
  task_id: string;
  passid: number;
  text: string;
  submittedAt: number;
  /** Or it fails. */
  isUsable: boolean;
};

/** What the service remembers. Plain data, so that it can be written to a file. */
export type World = {
  users: User[];
  /** Of the newest user. Nobody gets it again, also when that user has left. */
  lastPassid: number;
  /** Ticket → passid. */
  tickets: Record<string, number>;
  /** Key of an uploaded file → who sent it. Most are also named by what was made of them. */
  uploads: Record<string, number>;
  /** Phone number → the code it was last sent. */
  smsCodes: Record<string, string>;
  /** Phone number → when it was last sent a code, and how often that was typed wrongly. */
  smsLimits: Record<string, { sentAt: number; mistakes: number }>;
  /** Newest first. */
  tasks: Task[];
  /** How the next tasks end. */
  taskOutcome: TaskOutcome;
  digitalHumans: DigitalHuman[];
  voices: Voice[];
  /** Newest first. */
  storyboards: Storyboard[];
  /** Passid → the templates that the user marked, the latest first. */
  favoriteTemplates: Record<number, number[]>;
};

const emptyWorld = (): World => ({
  users: [],
  lastPassid: 10_000,
  tickets: {},
  uploads: {},
  smsCodes: {},
  smsLimits: {},
  tasks: [],
  taskOutcome: 'success',
  digitalHumans: [],
  voices: [],
  storyboards: [],
  favoriteTemplates: {},
});

export type Memory = {
  world: World;
  /** Where uploaded and finished media lie. */
  mediaDirectory: string;
  /** Writes down what has changed, soon. */
  save: () => void;
  /** Waits until everything is written, and removes what was not to outlast the service. */
  close: () => Promise<void>;
};

/** Without a directory the memory is fresh and ends with the service. */
export async function openMemory(directory?: string): Promise<Memory> {
  const home = directory ?? mkdtempSync(path.join(tmpdir(), 'local-service-'));
  const file = path.join(home, 'world.json');
  const mediaDirectory = path.join(home, 'media');
  await mkdir(mediaDirectory, { recursive: true });
  const world = directory ? await readWorld(file) : emptyWorld();

  let isChanged = false;
  let writing: Promise<void> | undefined;
  /** What changes meanwhile is written once more. Whoever ends the service in between finds the former file whole. */
  async function write() {
    while (isChanged) {
      isChanged = false;
      try {
        await writeFile(`${file}.new`, toLines(world));
        await rename(`${file}.new`, file);
      } catch (error) {
        console.error('The world could not be saved', error);
      }
    }
    writing = undefined;
  }
  return {
    world,
    mediaDirectory,
    save() {
      if (!directory) return;
      isChanged = true;
      writing ??= write();
    },
    async close() {
      await writing;
      // An upload that was cut off may still be writing.
      if (!directory) await rm(home, { recursive: true, force: true, maxRetries: 3 });
    },
  };
}

/** Every task has a line of its own: together they would outgrow what one text can hold. */
export function* toLines({ tasks, ...others }: World) {
  yield `${JSON.stringify(others)}\n`;
  for (const task of [...tasks]) yield `${JSON.stringify(task)}\n`;
}

/** Node's own reader of lines also ends one at U+2028, which may stand in a text. */
function* splitLines(bytes: Buffer) {
  for (let start = 0, end = 0; start < bytes.length; start = end + 1) {
    end = bytes.indexOf('\n', start);
    if (end < 0) end = bytes.length;
    yield bytes.toString('utf8', start, end);
  }
}

async function readWorld(file: string): Promise<World> {
  if (!existsSync(file)) return emptyWorld();
  const [others, ...tasks] = splitLines(await readFile(file)).map((line) => JSON.parse(line));
  const world: World = { ...emptyWorld(), ...others };
  return { ...world, tasks: [...world.tasks, ...tasks] };
}
