import type { Page } from '@playwright/test';

/** Changes the settings that the app gets from its next start on. */
export const configure = (page: Page, changes: object) =>
  page.route('**/assets/cfg/ci_prod_env.json', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), ...changes } });
  });
