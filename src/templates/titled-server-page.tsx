import type { ComponentProps } from 'react';
import { MainAppBar } from '@/design/page/main-app-bar';
import { ServerPage } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';

/** A server's page under the main bar. It can't be pulled down, and its error view also leads back. */
export const TitledServerPage = (props: ComponentProps<typeof ServerPage>) => (
  <ServerPage
    appBar={<MainAppBar />}
    blocksOn={null}
    onPull="nothing"
    secondButton={{ title: S.label_btn_back, action: goBack }}
    {...props}
  />
);

/** The same where the bar and the title stand around it, or in one of its blocks. */
export const BareServerPage = (props: ComponentProps<typeof ServerPage>) => (
  <TitledServerPage appBar={false} hideTitle {...props} />
);
