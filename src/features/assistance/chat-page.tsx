import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { getUserInf } from '@/api/account';
import { call } from '@/api/post';
import { session } from '@/api/session';
import { isGuest } from '@/app-state/access';
import { type Outcome, ParseException } from '@/core/failures';
import { configuredAddress } from '@/core/second-origin';
import { settings } from '@/core/settings';
import { useLoaded } from '@/core/use-loaded';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { CommonAppBar, CommonScaffold } from '@/design/page/page-frame';
import { text, vital } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import type { WebPageData } from '@/templates/web-page/address-of';
import InAppWebViewPage from '@/templates/web-page/web-page';

async function chatIdentity() {
  const answer = await call(z.object({ identity: vital(text) }), {
    method: 'POST',
    path: `${location.origin}/chat-identity`,
    headers: isGuest() ? {} : { authorization: `Bearer ${session.token}` },
  });
  const isExpired = answer.isErr() && answer.error.type === 'remote' && answer.error.httpStatus === 401;
  // The session ends only when the backend itself says so.
  if (isExpired) await getUserInf();
  return answer;
}

async function chatPage(): Promise<Outcome<WebPageData>> {
  const home = configuredAddress(`https://${settings.dimeloDomainName}`);
  if (!home) return err(new ParseException('no domain of the chat service'));
  return (await chatIdentity()).map(({ identity = '' }) => {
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
