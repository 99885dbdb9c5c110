// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import { remember } from '@/api/session';
import { applyConfiguration } from '@/core/settings';
import { connectSandbox } from '@/testing/sandbox';
import { planFaults } from '../../sandbox/kit/faults';
import '../../sandbox/operator/global';
import { DashboardBloc } from './dashboard-bloc';

connectSandbox();
applyConfiguration({ enable_general_log: false });

const MAINTENANCE = { forceUpdate: '', appVesion: { showMaintenanceScreen: 'true' } };
const OUTDATED = { forceUpdate: 'true', appVesion: { version: '1000' } };

test.each([
  ['a maintenance that goes on', MAINTENANCE, { status: 200, answer: MAINTENANCE }, 'showMaintenanceScreen'],
  ['settings that name no version any more', MAINTENANCE, { status: 200, answer: {} }, 'noUpdate'],
  ['no answer after a maintenance', MAINTENANCE, { status: 503 }, 'noUpdate'],
  ['no answer after a version that must be installed', OUTDATED, { status: 503 }, 'forceUpdate'],
])('%s', async (_, before, fault, status) => {
  await remember({ globalSettings: undefined });
  const dashboard = new DashboardBloc();
  const ask = (answer: object) => {
    planFaults([{ path: '/global-settings', times: 1, ...answer }]);
    return dashboard.globalSettingsApp();
  };
  await ask({ status: 200, answer: before });
  expect(dashboard.state.appVersionStatus).not.toBe('noUpdate');
  await ask(fault);
  expect(dashboard.state.appVersionStatus).toBe(status);
});
