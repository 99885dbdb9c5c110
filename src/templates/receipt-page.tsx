import * as z from 'zod/mini';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { MainAppBar } from '@/design/page/main-app-bar';
import { Icon } from '@/design/pictures/icon';
import { ServerPage, usePage } from '@/engine/server-page';
import { findBlock } from '@/engine/unread-block';
import { type JsonMap, opt, optOr, text } from '@/entities/codecs';
import { Track } from '@/entities/destination';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { keepDocument, shareDocument } from '@/organisms/shared/keep-document';
import styles from './receipt-page.module.css';

/** The block that carries the document. It has no view, and no field of it stands in the way of another. */
const Receipt = z.object({
  title: optOr(text, ''),
  /** The PDF as base64 text. */
  text: optOr(text, ''),
  destinationModel: opt(z.object({ track: opt(Track) })),
});

type Props = PageProps<'/TransactionReceiptPagePath'>;
type Look = Omit<Parameters<typeof ServerPage>[0], 'controller'>;

export const WalletReceiptPage = (props: Props) => (
  <ReceiptPage
    {...props}
    header={<Brands />}
    secondButton={{ title: S.label_btn_back, action: props.close }}
  />
);

export const AccountReceiptPage = (props: Props) => <ReceiptPage {...props} />;

/** One transaction as the server describes it, with its document to keep or to share. */
function ReceiptPage({ data, ...look }: Props & Look) {
  const controller = usePage({ params: data.body ?? {} });
  const organisms = useCubit(controller, ({ page }) => page?.organisms);
  return (
    <ServerPage
      {...look}
      controller={controller}
      appBar={<MainAppBar />}
      title={S.label_transaction_receipt}
      onPull="nothing"
      footer={<ReceiptButtons json={findBlock(organisms, 'bottom_app_bar_transaction_receipt')} />}
    />
  );
}

const Brands = () => (
  <div className={styles.brands}>
    <Icon name="atom_tavik.svg" size={{ width: 80, height: 32 }} alt="Tavik" />
    <span className={styles.divider} />
    <Icon name="Brivon_Money-Logo1.svg" size={{ width: 120, height: 32 }} alt="Brivon Money" />
  </div>
);

const EVENT = { organism_title: 'Transaction Receipt', organism_type: 'org_sticked_buttons' };

function ReceiptButtons({ json = {} }: { json?: JsonMap }) {
  const { title, text: content, destinationModel } = Receipt.parse(json);
  const event = destinationModel?.track;
  const receipt = {
    title: isBlank(title) ? 'Receipt' : title,
    content,
    description: S.label_download_receipt,
  };
  return (
    <PageButtons>
      <BasicButton
        label={S.label_btn_download_receipt}
        onPressed={() => {
          trackEvent(event ?? { eventName: 'Receipt Downloaded', properties: EVENT });
          void keepDocument(receipt);
        }}
      />
      <BasicButton
        buttonType="outlined"
        buttonColor="secondary"
        label={S.label_btn_share_receipt}
        onPressed={() => {
          track('Receipt Shared', event?.properties ?? EVENT);
          void shareDocument(receipt);
        }}
      />
    </PageButtons>
  );
}
