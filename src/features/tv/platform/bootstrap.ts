import * as z from 'zod/mini';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { settings } from '@/core/settings';
import { opt, optOr, text } from '@/entities/codecs';
import { appInfo } from '@/platform/device';
import { PLATFORM, platform } from './client';
import { tvStore } from './store';

export const CheckVersionAction = { ok: 1, info: 2, forceUpdate: 3 } as const;

const CheckVersion = z.object({
  Action: z.enum(CheckVersionAction),
  DefaultTitle: opt(text),
  DefaultText: opt(text),
  HelpUrl: opt(text),
  ShopUrl: opt(text),
});
export type CheckVersion = z.output<typeof CheckVersion>;

const PagesConfig = z.object({
  Name: optOr(text, ''),
  PageCodename: optOr(text, ''),
  TemplateCodename: opt(text),
  IsInMenu: opt(z.boolean()),
});
export type PagesConfig = z.output<typeof PagesConfig>;

const DeviceBootstrap = z
  .object({ CheckVersion: opt(CheckVersion), PagesConfig: optOr(z.array(PagesConfig), []) })
  .check(
    // Kept without a page for the menu, it would shut TV until the app is left.
    z.refine(
      ({ CheckVersion, PagesConfig }) =>
        CheckVersion?.Action === CheckVersionAction.forceUpdate ||
        PagesConfig.some(({ IsInMenu }) => IsInMenu),
    ),
  );

/** What the platform judges: the operator's releases, not this package's. */
const appVersion = () => `${settings.releaseVersion || appInfo.version}.${appInfo.buildNumber}`;

type BootstrapState = {
  bootstrap?: z.output<typeof DeviceBootstrap>;
  shouldShowUpdateScreen?: boolean;
  failure?: AppException;
};

/** What the platform says of this version of the app, and which pages it has. It is kept until the app is left. */
class Bootstrap extends Cubit<BootstrapState> {
  async load(): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ bootstrap: undefined, failure: undefined });
    const answer = await platform.send(DeviceBootstrap, {
      path: '/v2/RevadGoBootstrap/DeviceBootstrap',
      query: { platformCodename: PLATFORM, appVersion: appVersion() },
      failing: 'Error fetching the bootstrap',
    });
    const wasOffered = (await tvStore.read('STORED_AVAILABLE_UPDATE_VERSION')) === appVersion();
    if (!isNewest()) return;
    if (answer.isErr()) return this.emit({ failure: answer.error });
    const action = answer.value.CheckVersion?.Action;
    this.emit({
      bootstrap: answer.value,
      shouldShowUpdateScreen:
        action === CheckVersionAction.forceUpdate || (action === CheckVersionAction.info && !wasOffered),
    });
  }

  skipAppUpdate = () => this.emit({ shouldShowUpdateScreen: false });
}

export const deviceBootstrap = new Bootstrap({});

/** An update that may wait is offered once for each installed version. */
export const noteUpdateOffered = () => tvStore.write('STORED_AVAILABLE_UPDATE_VERSION', appVersion());
