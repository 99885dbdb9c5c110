import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { askGateway } from '@/api/account';
import { session } from '@/api/session';
import { type Outcome, ParseException } from '@/core/failures';
import { configuredAddress } from '@/core/second-origin';
import { settings } from '@/core/settings';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { useLoaded } from '@/engine/use-loaded';
import { text, vital } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import type { WebPageData } from '@/templates/web-page/address-of';
import InAppWebViewPage from '@/templates/web-page/web-page';

async function chatPage(): Promise<Outcome<WebPageData>> {
  const home = configuredAddress(`https://${settings.dimeloDomainName}`);
  if (!home) return err(new ParseException('no domain of the chat service'));
  const answer = await askGateway(z.object({ identity: vital(text) }), '/chat-identity');
  return answer.map(({ identity = '' }) => {
    // After the "#", it stands in no server's log.
    const url = `${home}?lang=${session.language ?? settings.lang}#${new URLSearchParams({ identity })}`;
    return { arguments: { url, title: S.label_chat } };
  });
}

/** The chat service's own page, which the gateway has told who the customer is. */
export default function ChatPage({ close }: PageProps<'/assistanceChat'>) {
  const { value, failure, retry } = useLoaded(chatPage);
  if (value) return <InAppWebViewPage data={value} close={close} onResult={close} />;
  return (
    <CommonScaffold appBar={<CommonAppBar leadingButton title={S.label_chat} />}>
      {failure ? <FailedPage failure={failure} buttonAction={retry} /> : <DefaultLoading />}
    </CommonScaffold>
  );
}
