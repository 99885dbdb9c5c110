import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { getTournament, type Scheduled, scheduleOf } from './channels';

const at = (hour: number) => new Date(Date.UTC(2030, 0, 1, hour));
const match = (title: string, hour: number) => ({ title, start: at(hour), end: at(hour + 2) });

const textOf = ({ title, status, mayBeOver }: Scheduled) =>
  `${title} ${status}${mayBeOver ? ', perhaps over' : ''}`;

test.each([
  [13, 'A next, B notStarted, C notStarted'],
  [14, 'A live, B next, C notStarted'],
  [16, 'B live, C next'],
  [19, 'C next'],
  [22, 'C live, perhaps over'],
  [23, ''],
])('at %i o’clock the schedule is "%s"', (hour, expected) => {
  const schedule = scheduleOf([match('C', 20), match('A', 14), match('B', 16)], at(hour));
  expect(schedule.map(textOf).join(', ')).toBe(expected);
});

test('each channel gets its own matches, without those that can’t be read', async () => {
  const answers: Record<string, unknown> = {
    '/channels': { channels: [{ id: '1', name: 'One' }, { name: 'No id' }, { id: '2', name: 'Two' }] },
    '/programs': {
      programs: [
        { ...match('No date', 14), channelId: '1', start: 'soon' },
        { ...match('A', 14), channelId: '2' },
      ],
    },
  };
  vi.spyOn(http, 'send').mockImplementation(
    async ({ path }) => ok({ body: JSON.parse(JSON.stringify(answers[path])) }) as never,
  );
  expect((await getTournament())._unsafeUnwrap()).toMatchObject([
    { name: 'One', programs: [] },
    { name: 'Two', programs: [match('A', 14)] },
  ]);
});
