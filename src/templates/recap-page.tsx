import { useLayoutEffect } from 'react';
import { secretCode } from '@/app-state/secret-code';
import { useOwnCubit } from '@/core/use-cubit';
import { MainAppBar } from '@/design/page/main-app-bar';
import { RecapPageLoading } from '@/design/page/page-loaders';
import { PageController } from '@/engine/page-controller';
import { ServerPage } from '@/engine/server-page';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';

class Recap extends PageController {
  constructor(private readonly body: JsonMap) {
    super({ params: body, from: 'templateOfAnswer' });
  }

  /** Each try carries the code that is held at that moment, and none once its time is over. */
  override load() {
    return super.load({ ...this.body, ...secretCode.current() });
  }
}

/** The server's summary of an operation, with the block that confirms it. Nothing reloads it under the customer's eyes. */
export default function RecapSubscriptionPage({ data, close }: PageProps<'/RecapSubscriptionPage'>) {
  const recap = useOwnCubit(() => new Recap(data.body ?? {}));
  useLayoutEffect(() => void recap.load(), [recap]);
  // Of a scratch card.
  const hasCode = Boolean(data.body?.qrCode);
  return (
    <ServerPage
      controller={recap}
      appBar={<MainAppBar />}
      placeholder={<RecapPageLoading />}
      onPull="nothing"
      secondButton={{ title: hasCode ? S.label_change_code : S.label_btn_back, action: close }}
    />
  );
}
