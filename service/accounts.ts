import { openMediaStore } from './mediaStore.ts';
import { type Memory, toJsonLines, type User, type World } from './world.ts';

export function findOrCreateUser({ world }: Memory, phone: string): User {
  const existingUser = world.users.find((user) => user.phone === phone);
  if (existingUser) return existingUser;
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
 * Signs a user out on all phones, as only one phone may be signed in at a time. `exceptTicket` stays valid: the app
 * is renewing it, and running requests still use it.
 */
export function revokeTickets({ tickets }: World, passid?: number, exceptTicket?: string) {
  for (const [ticket, owner] of Object.entries(tickets))
    if (owner === passid && ticket !== exceptTicket) delete tickets[ticket];
}

function removeUser(world: World, { passid, phone }: User) {
  const belongsToOtherUser = (item: { passid: number }) => item.passid !== passid;
  world.users = world.users.filter(belongsToOtherUser);
  world.tasks = world.tasks.filter(belongsToOtherUser);
  world.digitalHumans = world.digitalHumans.filter(belongsToOtherUser);
  world.voices = world.voices.filter(belongsToOtherUser);
  world.storyboards = world.storyboards.filter(belongsToOtherUser);
  world.uploads = Object.fromEntries(Object.entries(world.uploads).filter(([, owner]) => owner !== passid));
  revokeTickets(world, passid);
  delete world.favoriteTemplates[passid];
  delete world.smsCodes[phone];
  delete world.smsLimits[phone];
}

/** Storage keys of all files that the data mentions. */
const findMediaKeys = (world: World) =>
  new Set(toJsonLines(world).flatMap((line) => line.match(/resources(\/[\w-]+)+(\.\w+)?/g) ?? []));

/** Also deletes the user's files, except those that other users' tasks need. */
export async function deleteAccount({ world, mediaDirectory, save }: Memory, user: User) {
  const keys = findMediaKeys(world);
  removeUser(world, user);
  save();
  const { remove } = openMediaStore(mediaDirectory);
  await Promise.all([...keys.difference(findMediaKeys(world))].map(remove));
}
