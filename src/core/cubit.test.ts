import { expect, test } from 'vitest';
import { Cubit } from './cubit';

class Counter extends Cubit<{ count: number; tags: string[] }> {
  constructor() {
    super({ count: 0, tags: [] });
  }
  add() {
    this.emit({ count: this.state.count + 1 });
  }
  begin = (subject?: string) => this.beginRequest(subject);
  drop = () => this.dropRequest();
  tag(...tags: string[]) {
    this.emit({ tags });
  }
}

test('listeners hear each change once, in order, after the call; an equal state is not published', async () => {
  const counter = new Counter();
  const heard: string[] = [];
  counter.subscribe((state, previous) => {
    heard.push(`${previous.count}>${state.count}`);
    if (state.count === 1) counter.add();
  });
  counter.subscribe((state) => heard.push(`second ${state.count}`));
  counter.add();
  counter.tag();
  expect(heard).toEqual([]);
  await Promise.resolve();
  await Promise.resolve();
  expect(heard).toEqual(['0>1', 'second 1', '1>2', 'second 2']);
});

test('a closed holder publishes nothing more', async () => {
  const counter = new Counter();
  let heard = 0;
  counter.subscribe(() => heard++);
  counter.close();
  counter.add();
  await Promise.resolve();
  expect([heard, counter.state.count, counter.closed]).toEqual([0, 0, true]);
});

test('only the newest request of a subject counts, until it is dropped or the holder closes', () => {
  const counter = new Counter();
  const requests = [counter.begin(), counter.begin('search'), counter.begin()];
  const counting = () => requests.map((isNewest) => isNewest());
  expect(counting()).toEqual([false, true, true]);
  counter.drop();
  expect(counting()).toEqual([false, true, false]);
  counter.close();
  expect(counting()).toEqual([false, false, false]);
});
