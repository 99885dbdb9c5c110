import type { ComponentProps } from 'react';
import { clearResponseCache } from '@/core/response-cache';
import type { PageController } from '@/engine/page-controller';
import { ServerPageView, usePageController } from '@/engine/server-page';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';
import { type Names, useRefresh } from '@/navigation/refresh';

/** Placeholders stand there meanwhile: rows from before a filter would pass for its result. */
export async function loadAnew(controller: PageController, params?: JsonMap): Promise<void> {
  controller.forgetPage();
  await clearResponseCache();
  await controller.load({ params });
}

/** The server's page for `params`. A signal to one of `reloadsOn` loads it again, with its body in their place. */
export function useLinePage(params: JsonMap = {}, reloadsOn?: Names): PageController {
  const controller = usePageController({ params });
  useRefresh(reloadsOn, ({ body }) => reloadsOn && loadAnew(controller, body));
  return controller;
}

/** The blocks of one of the line's pages, below a bar and a title that are the app's own. */
export const LineBody = (props: ComponentProps<typeof ServerPageView>) => (
  <ServerPageView
    hideAppBar
    hideTitle
    isGeneric
    onPull="nothing"
    secondButton={{ title: S.label_btn_back, action: goBack }}
    {...props}
  />
);
