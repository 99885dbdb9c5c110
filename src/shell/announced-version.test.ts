import { expect, test } from 'vitest';
import { announcedVersion } from './announced-version';

test.each([
  [{ version: '7' }, 'false', 'noUpdate'],
  [{ version: '8' }, 'false', 'update'],
  [{ version: '8' }, 'true', 'forceUpdate'],
  [{ version: '10' }, '', 'update'],
  [{ version: '8.1' }, 'true', 'noUpdate'],
  [{ version: '8', showMaintenanceScreen: 'true' }, 'true', 'showMaintenanceScreen'],
  [{ showMaintenanceScreen: true }, null, 'showMaintenanceScreen'],
  [{ version: '8' }, null, 'update'],
  [{ version: '7', showMaintenanceScreen: 'TRUE' }, 'true', 'noUpdate'],
  [{ version: 8 }, true, 'forceUpdate'],
  [{ version: {} }, 'true', undefined],
  [undefined, 'true', undefined],
  [{ version: '8' }, undefined, undefined],
])('build 7 with %j and forceUpdate %j: %s', (appVesion, forceUpdate, status) => {
  expect(announcedVersion({ appVesion, forceUpdate }, '7')?.appVersionStatus).toBe(status);
});
