import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { TapLayer, Tappable } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import styles from './photos.module.css';
import type { IdType } from './self-subscription-bloc';
import { trackSignUp } from './sign-up-events';
import { SecondButton, Step } from './step';
import { useSignUp } from './use-sign-up';

function pagesOf({ documentPages }: IdType): string {
  const names = documentPages.map(({ description }) => description).filter((name) => !isBlank(name));
  return names.length ? S.label_photos_of(names.join(' · ')) : '';
}

/** The kinds of document that the server takes. */
export function MyIdPage() {
  const { bloc, account } = useSignUp();
  const choose = (idType: IdType) => {
    bloc.setIdType(idType);
    navigate('/SelfSubscriptionVerifyPicPagePath');
    trackSignUp('ID Selected', { item_name: idType.description ?? '' });
  };
  return (
    <Step title={S.label_photo_id}>
      <ul className={styles.types}>
        {account?.customerSupportedDocument.map((idType) => (
          <li key={idType.id}>
            <Tappable className={styles.type} onTap={() => choose(idType)}>
              <span className={styles.texts}>
                <BasicText textType="titleSmall" text={idType.description} maxLines={1} />
                <BasicText
                  textType="labelMedium"
                  text={pagesOf(idType)}
                  maxLines={1}
                  color="var(--on-surface-variant)"
                />
              </span>
              <Icon name="atom_primaryicon_right_outlined-1.svg" />
            </Tappable>
          </li>
        ))}
      </ul>
    </Step>
  );
}

/** A card for each page of the chosen document. */
export function VerifyPicPage() {
  const { bloc, form, idType, photos, createCustomer } = useSignUp();
  const takePhoto = (index: number) => {
    bloc.setSelectedIndex(index);
    navigate('/SelfSubscriptionAccessCameraPagePath');
  };
  const goOn = () => {
    if (form?.navigationDefault === false && bloc.onValidateIdDetails()) createCustomer();
    else navigate('/SelfSubscriptionMyIdDetailsPagePath');
    trackSignUp('Continue Button Clicked');
  };
  const isComplete = idType && photos.every(Boolean);
  return (
    <Step
      title={isComplete ? S.label_verify_pic : S.label_photo_id}
      subtitle={isComplete ? S.label_verify_pic_description : undefined}
      footer={<BasicButton label={S.label_continue} onPressed={isComplete ? goOn : undefined} />}
    >
      {idType?.documentPages.map(({ description = '' }, index) => (
        <CardPlaceHolder
          // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
          key={index}
          page={description}
          photo={photos[index]}
          onTap={() => takePhoto(index)}
        />
      ))}
    </Step>
  );
}

const CardPlaceHolder = ({ page, photo, onTap }: { page: string; photo?: string; onTap: () => void }) => (
  <div className={styles.card}>
    {photo && <img className={styles.picture} src={photo} alt={page} />}
    <Icon
      name="patternCamera.svg"
      size={{ width: 312, height: 198 }}
      color={photo ? undefined : 'var(--on-surface-variant)'}
      className={styles.frame}
    />
    {photo ? (
      <TapLayer label={S.label_retake_photo(page)} onTap={onTap} />
    ) : (
      <div className={styles.invitation}>
        <BasicText textType="labelMedium" text={S.label_take_photo_description(page)} />
        <SecondButton
          label={S.label_take_photo}
          spokenLabel={S.label_take_photo_of(page)}
          onPressed={onTap}
        />
      </div>
    )}
  </div>
);
