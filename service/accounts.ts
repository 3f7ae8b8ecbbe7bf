import { openMediaStore } from './mediaStore.ts';
import { type Memory, toLines, type User, type World } from './world.ts';

export function findOrCreateUser({ world }: Memory, phone: string): User {
  const known = world.users.find((user) => user.phone === phone);
  if (known) return known;
  const passid = Math.max(world.lastPassid, ...world.users.map((user) => user.passid)) + 1;
  const user: User = {
    passid,
    uid: String(880_000 + passid),
    phone,
    nickname: `创作者${phone.slice(-4)}`,
    avatar: '',
    invite_code: `QW${passid}`,
    show_referral_code_fill: 1,
    is_first_login: 1,
    is_pop_rating: 0,
  };
  world.lastPassid = passid;
  world.users.push(user);
  return user;
}

/**
 * Ends all logins of a user, as a new one does: one phone at a time. Calls that carry the ticket which is being renewed
 * may still be under way.
 */
export function endLogins({ tickets }: World, passid?: number, renewed?: string) {
  for (const [ticket, owner] of Object.entries(tickets))
    if (owner === passid && ticket !== renewed) delete tickets[ticket];
}

function removeUser(world: World, { passid, phone }: User) {
  const isOthers = (thing: { passid: number }) => thing.passid !== passid;
  world.users = world.users.filter(isOthers);
  world.tasks = world.tasks.filter(isOthers);
  world.digitalHumans = world.digitalHumans.filter(isOthers);
  world.voices = world.voices.filter(isOthers);
  world.storyboards = world.storyboards.filter(isOthers);
  world.uploads = Object.fromEntries(Object.entries(world.uploads).filter(([, owner]) => owner !== passid));
  endLogins(world, passid);
  delete world.favoriteTemplates[passid];
  delete world.smsCodes[phone];
  delete world.smsLimits[phone];
}

/** Keys of the storage that something in the world names. */
const listMedia = (world: World) =>
  new Set(toLines(world).flatMap((line) => line.match(/resources(\/[\w-]+)+(\.\w+)?/g) ?? []));

/** Nothing of a user stays: neither what they have made nor the files that only they have used. */
export async function deleteAccount({ world, mediaDirectory, save }: Memory, user: User) {
  const media = listMedia(world);
  removeUser(world, user);
  save();
  const { remove } = openMediaStore(mediaDirectory);
  await Promise.all([...media.difference(listMedia(world))].map(remove));
}
