import { useState } from 'react';
import type { Price } from '@/entities/price';
import { BasicButton } from '../buttons/button';
import { ListItem } from '../cards/list-item';
import { MovementList, MovementRow } from '../cards/movement-row';
import { NotificationRow } from '../cards/notification-row';
import { WalletSubAccountRow } from '../cards/wallet-sub-account-row';
import { Icon } from '../pictures/icon';
import { CenteredTexts, ContentRow, DetailRow } from '../text/content-text';
import { photo } from './photo';
import type { Samples } from './samples';

const press = () => {};
const arrow = <Icon name="atom_primaryicon_right_outlined-1.svg" />;
const photos = [0, 45, 90, 135, 180, 225, 270, 315].map(photo);
const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000);

function SubAccount() {
  const [price, setPrice] = useState<Price>();
  const [isLoading, setLoading] = useState(false);
  const show = () => {
    setLoading(true);
    setTimeout(() => {
      setLoading(false);
      setPrice({ value: '125 000', currency: 'FCFA' });
    }, 800);
  };
  return (
    <WalletSubAccountRow
      icon="atom_specialicon_transfer.svg"
      label="Compte épargne"
      onTap={press}
      price={price}
      isLoading={isLoading}
      onToggleBalance={() => (price ? setPrice(undefined) : show())}
    />
  );
}

export const samples: Samples = {
  'The standard row': () => (
    <>
      <ContentRow
        icon="atom_secondaryicon_billamount.svg"
        title="Mes factures"
        trailing={arrow}
        onTap={press}
        showDivider
      />
      <ContentRow
        imageUrl={photo(30)}
        subtitle="Électricité"
        title="Facture de mars"
        trailing={<BasicButton buttonType="text" label="Payer" onPressed={press} />}
        onTap={press}
        showDivider
      />
      <ContentRow letters="AK" title="Transfert à" name="Awa Koné" showDivider />
      <ContentRow
        icon="atom_secondaryicon_wallet_white.svg"
        backgroundColor="DARK"
        subtitle="Portefeuille"
        title="Un titre trop long pour la largeur d’un téléphone"
        trailing={arrow}
        onTap={press}
      />
    </>
  ),
  Details: () => (
    <>
      <DetailRow label="Frais" value="250 FCFA" />
      <DetailRow label="Numéro de la transaction" value="CI240305.1432.A01234" />
      <CenteredTexts label="Total" value="12 750 FCFA" />
    </>
  ),
  'An account of the wallet': SubAccount,
  Transactions: () => (
    <MovementList>
      <MovementRow
        icon="atom_specialicon_transfer.svg"
        name="Awa Koné"
        kind="Transfert envoyé"
        amount="−12 500"
        currency="FCFA"
        note="Aujourd’hui, 14:32"
        trailing={arrow}
        onTap={press}
      />
      <MovementRow
        icon="atom_specialicon_topup.svg"
        name="05 00 00 00 00"
        kind="Argent reçu"
        amount="+40 000"
        currency="FCFA"
        note="Hier"
      />
    </MovementList>
  ),
  'Messages of the inbox': () => (
    <>
      <NotificationRow
        isUnread
        title="Votre facture est prête"
        body="La facture d’électricité de mars est disponible. Réglez-la avant le 15 pour éviter des frais, directement depuis l’application."
        date={hoursAgo(3)}
        image={photo(50)}
        onTap={press}
      />
      <NotificationRow
        title="Retrait en attente"
        body="Confirmez le retrait de 20 000 FCFA."
        date={hoursAgo(80)}
        icon="atom_primaryicon_cash_outlined.svg"
        iconBackgroundColor="#a885d8"
        onTap={press}
      />
    </>
  ),
  'A plain list': () => (
    <>
      <ListItem title="Musique" image={photo(90)} onTap={press} />
      <ListItem
        title="Transport"
        image="atom_specialicon_purchasespass.svg"
        mediaType="LOCAL"
        onTap={press}
      />
    </>
  ),
  '200 rows': () => (
    <div data-testid="long-list" style={{ blockSize: 480, overflowY: 'auto' }}>
      {Array.from({ length: 200 }, (_, index) => (
        <ContentRow
          // biome-ignore lint/suspicious/noArrayIndexKey: the rows never move
          key={index}
          imageUrl={photos[index % photos.length]}
          subtitle="Transfert envoyé"
          title={`${index + 1} 000 FCFA`}
          trailing={arrow}
          onTap={press}
          showDivider
        />
      ))}
    </div>
  ),
};
