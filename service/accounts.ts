import { type Database, type ServiceData, toJsonLines, type User } from './database.ts';
import { openMediaStore } from './mediaStore.ts';

export function findOrCreateUser({ data }: Database, phone: string): User {
  const existingUser = data.users.find((user) => user.phone === phone);
  if (existingUser) return existingUser;
  const passid = Math.max(data.lastPassid, ...data.users.map((user) => user.passid)) + 1;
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
  data.lastPassid = passid;
  data.users.push(user);
  return user;
}

/**
 * Signs a user out on all phones, as only one phone may be signed in at a time. `exceptTicket` stays valid: the app
 * is renewing it, and running requests still use it.
 */
export function revokeTickets({ tickets }: ServiceData, passid?: number, exceptTicket?: string) {
  for (const [ticket, owner] of Object.entries(tickets))
    if (owner === passid && ticket !== exceptTicket) delete tickets[ticket];
}

function removeUser(data: ServiceData, { passid, phone }: User) {
  const belongsToOtherUser = (item: { passid: number }) => item.passid !== passid;
  data.users = data.users.filter(belongsToOtherUser);
  data.tasks = data.tasks.filter(belongsToOtherUser);
  data.digitalHumans = data.digitalHumans.filter(belongsToOtherUser);
  data.voices = data.voices.filter(belongsToOtherUser);
  data.storyboards = data.storyboards.filter(belongsToOtherUser);
  data.uploads = Object.fromEntries(Object.entries(data.uploads).filter(([, owner]) => owner !== passid));
  revokeTickets(data, passid);
  delete data.favoriteTemplates[passid];
  delete data.smsCodes[phone];
  delete data.smsLimits[phone];
}

/** Storage keys of all files that the data mentions. */
const findMediaKeys = (data: ServiceData) =>
  new Set(toJsonLines(data).flatMap((line) => line.match(/resources(\/[\w-]+)+(\.\w+)?/g) ?? []));

/** Also deletes the user's files, except those that other users' tasks need. */
export async function deleteAccount({ data, mediaDirectory, save }: Database, user: User) {
  const keys = findMediaKeys(data);
  removeUser(data, user);
  save();
  const { remove } = openMediaStore(mediaDirectory);
  await Promise.all([...keys.difference(findMediaKeys(data))].map(remove));
}
