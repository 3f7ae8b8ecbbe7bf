import { SIGNED_OUT } from './createTask';
import { goOn, PAGE, type Road, type RoadEvent } from './creationRoad';

const answer = { data: { task_id: '7' } };
const refusal = { type: 'refused', reason: '余额不足' } as const;
const silence = { type: 'unanswered', reason: '网络错误，请稍后再试' } as const;

const ROADS: { [at in Road['at']]: Road } = {
  page: PAGE,
  service: { at: 'service' },
  login: { at: 'login' },
  made: { at: 'made', answer },
  failed: { at: 'failed', failure: refusal },
};
const press = { type: 'pressed', isSignedIn: true } as const;

it.each<[Road['at'], RoadEvent, Road]>([
  ['page', press, ROADS.service],
  ['page', { type: 'pressed', isSignedIn: false }, ROADS.login],
  ['service', { type: 'made', answer }, ROADS.made],
  ['service', refusal, ROADS.failed],
  ['service', silence, { at: 'failed', failure: silence }],
  ['service', SIGNED_OUT, ROADS.login],
  ['login', { type: 'signedIn' }, ROADS.service],
  ['login', { type: 'cameBack' }, { at: 'failed', failure: SIGNED_OUT }],
  ['failed', press, ROADS.service],
  ['failed', { type: 'told' }, PAGE],
  // A second press, a login for something else, an answer to what was left: nothing is made by them.
  ['service', press, ROADS.service],
  ['made', press, ROADS.made],
  ['page', { type: 'signedIn' }, PAGE],
  ['failed', { type: 'signedIn' }, ROADS.failed],
  ['page', { type: 'made', answer }, PAGE],
  ...Object.values(ROADS).flatMap(({ at }): [Road['at'], RoadEvent, Road][] => [
    [at, { type: 'left' }, PAGE],
    [at, { type: 'somebodyElse' }, PAGE],
  ]),
])('from %s, %j leads on', (at, event, next) => {
  expect(goOn(ROADS[at], event)).toEqual(next);
});
