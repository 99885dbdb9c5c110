import { BannerCard } from '../cards/banner-card';
import { ThumbnailCard } from '../cards/thumbnail-card';
import { AvatarProfile } from '../pictures/avatar';
import { CardThumbnail } from '../pictures/card-thumbnail';
import { QrCode } from '../pictures/qr-code';
import { BasicThumbnail, type ThumbNailType } from '../pictures/thumbnail';
import { photo } from './photo';
import type { Samples } from './samples';

const MISSING = 'atom_specialicon_missedimg.svg';
const press = () => {};
const types: ThumbNailType[] = ['imageCircle', 'imageSquare', 'imageWithoutSquare', 'imageLive'];

export const samples: Samples = {
  'Thumbnails of pictures; without one': () => (
    <>
      <p className="gallery-row">
        {types.map((type) => (
          <BasicThumbnail key={type} type={type} url={photo(200)} asset={MISSING} />
        ))}
      </p>
      <p className="gallery-row">
        {types.map((type) => (
          <BasicThumbnail key={type} type={type} url="data:," asset={MISSING} />
        ))}
      </p>
    </>
  ),
  'Icons and letters': () => (
    <p className="gallery-row">
      <BasicThumbnail type="iconSquare" asset="atom_secondaryicon_wallet.svg" />
      <BasicThumbnail
        type="iconSquare"
        asset="atom_secondaryicon_wallet_white.svg"
        backgroundColor="var(--primary-fixed-dim)"
      />
      <BasicThumbnail type="iconWithoutSquare" asset="atom_specialicon_transfer.svg" />
      <BasicThumbnail type="iconWithoutSquare" asset="atom_specialicon_topup.svg" size={48} />
      <BasicThumbnail type="lettersCircle" letters="AK" />
      <BasicThumbnail type="lettersCircleFilled" letters="AK" size={56} />
    </p>
  ),
  Avatars: () => (
    <p className="gallery-row">
      <AvatarProfile size="medium" onPressed={press} label="Mon profil" />
      <AvatarProfile size="medium" imageUrl={photo(20)} />
      <AvatarProfile
        size="large"
        asset="atom_avatar_female_1.svg"
        isSelected
        onPressed={press}
        label="Choisir"
      />
      <AvatarProfile size="large" imageUrl={photo(20)} />
      <AvatarProfile size="large" asset="atom_avatar_male_2.svg" isDimmed />
    </p>
  ),
  'Cards of a carousel': () => (
    <div className="gallery-row">
      <ThumbnailCard type="square" size={64} imageUrl={photo(120)} label="Musique" onTap={press} />
      <ThumbnailCard
        type="circle"
        size={64}
        imageUrl="data:,"
        placeholder={MISSING}
        circleColor="#ffe2c9"
        label="Sport"
        onTap={press}
      />
      <CardThumbnail url={photo(300)} title="Festival" subtitle="Dakar" onTap={press} />
      <CardThumbnail
        type="imageCircle"
        url="data:,"
        placeholder={MISSING}
        title="Concert"
        subtitle="Abidjan"
      />
    </div>
  ),
  'A code to scan': () => (
    <div style={{ inlineSize: 160 }}>
      <QrCode text="https://www.example.com" label="Mon code" />
    </div>
  ),
  'A title over a drawn background': () => (
    <BannerCard
      background="atom_brivonmoney_l_pattern.svg"
      icon="atom_secondaryicon_wallet_filled_white.svg"
      title="Découvrez votre nouveau portefeuille"
      onTap={press}
    />
  ),
};
