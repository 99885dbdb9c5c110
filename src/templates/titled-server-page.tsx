import type { ComponentProps } from 'react';
import { MainAppBar } from '@/design/page/main-app-bar';
import { ServerPageView } from '@/engine/server-page';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';

/** A server's page under the main bar. It can't be pulled down, and its error view also leads back. */
export const TitledServerPage = (props: ComponentProps<typeof ServerPageView>) => (
  <ServerPageView
    appBar={<MainAppBar />}
    blocksOn={null}
    onPull="nothing"
    secondButton={{ title: S.label_btn_back, action: goBack }}
    {...props}
  />
);
