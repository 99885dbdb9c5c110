import { expect, type Page } from '@playwright/test';
import { button, heading } from './finders';

export async function openTv(page: Page): Promise<void> {
  await button(page, 'Tavik TV').click();
  await expect(heading(page, 'Tavik TV')).toBeVisible();
}

export const row = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

export const card = (page: Page, list: string, title: string) =>
  row(page, list).getByRole('button', { name: title });

export const back = (page: Page) => button(page, 'Retour').click();

export const video = (page: Page) => page.locator('video');

/** Waits until the player has decoded a second's worth of new pictures. */
export async function expectFrames(page: Page): Promise<void> {
  const frames = () =>
    video(page).evaluate((element: HTMLVideoElement) => element.getVideoPlaybackQuality().totalVideoFrames);
  const before = await frames();
  await expect.poll(frames).toBeGreaterThan(before + 15);
}

/** Presses one of the player's buttons, also when they have faded out. */
export const press = (page: Page, name: string) => button(page, name).press('Enter');
