// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest';
import { Cubit } from '@/core/cubit';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { S } from '@/l10n/texts';
import { push } from '@/navigation/router/router';
import { eventually, expectBackSteps, expectOpen, pages, startApp } from '@/testing/app-fixture';
import { FlowShell, useFlow } from './flow-shell';

class Purchase extends Cubit<{ arrowCloses: boolean }> {
  set = (changes: Partial<Purchase['state']>) => this.emit(changes);
}

function PurchasePage({ close }: { close: () => void }) {
  const flow = useOwnCubit(() => new Purchase({ arrowCloses: false }));
  const { arrowCloses } = useCubit(flow, (state) => state);
  const title = JSON.stringify({ arrowCloses });
  return <FlowShell flow={flow} title={title} onArrow={arrowCloses ? close : undefined} />;
}

/** The flows that the inner pages have found. */
const found = new Set<Purchase>();
const Step = () => {
  found.add(useFlow(Purchase));
  return <p>step</p>;
};
const step = { page: async () => ({ default: Step }) };

const tapArrow = () => document.querySelector<HTMLElement>(`[aria-label="${S.label_btn_back}"]`)?.click();

async function change(changes: Partial<Purchase['state']>) {
  const [flow] = found;
  flow?.set(changes);
  await eventually(() => expect(document.querySelector('h1')?.textContent).toBe(JSON.stringify(flow?.state)));
}

beforeEach(async () => {
  await startApp({
    ...pages('/Home'),
    '/Flow': { page: async () => ({ default: PurchasePage }), pages: { '/First': step, '/Second': step } },
  });
  await eventually(() => expect(document.querySelector('h1')).toBeNull());
  await expectBackSteps(0);
  found.clear();
  push({ page: '/Flow' });
  await expectOpen(['/Flow', '/First']);
  push({ page: '/Second' });
  await eventually(() => expect(document.querySelectorAll('p')).toHaveLength(2));
  await expectBackSteps(2);
});

test('the inner pages share one state, which ends when the arrow has led back out of the flow', async () => {
  const [flow, another] = found;
  expect(another).toBeUndefined();
  tapArrow();
  await expectOpen(['/Flow', '/First']);
  expect(flow?.closed).toBe(false);
  tapArrow();
  await eventually(() => expect(flow?.closed).toBe(true));
});

test('the arrow can close the whole flow from any of its pages', async () => {
  await change({ arrowCloses: true });
  tapArrow();
  await expectOpen(['/Home']);
});
