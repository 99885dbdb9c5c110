import { useState } from 'react';
import { CacheException } from '@/core/failures';
import { BasicButton } from '@/design/buttons/button';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import styles from './start-failure.module.css';

/** The app's own texts may be what is missing. */
const TEXTS = {
  fr: {
    title: 'Tavik ne peut pas démarrer',
    message: 'Vérifiez votre connexion, puis réessayez.',
    button: 'Réessayer',
  },
  en: {
    title: 'Tavik can’t start',
    message: 'Check your connection, then try again.',
    button: 'Try again',
  },
  ar: {
    title: 'تعذّر تشغيل Tavik',
    message: 'تحقق من اتصالك ثم أعد المحاولة.',
    button: 'أعد المحاولة',
  },
};

type Language = keyof typeof TEXTS;

/** Where the phone's store is what can't be had, the network is there to say so. */
export const findTrouble = async (failure: unknown) =>
  failure instanceof CacheException
    ? import('@/platform/store-trouble').then(
        ({ storeTrouble }) => storeTrouble(),
        () => {},
      )
    : undefined;

interface Props {
  trouble: Awaited<ReturnType<typeof findTrouble>>;
  onTryAgain: () => Promise<void>;
}

export function StartFailure({ trouble, onTryAgain }: Props) {
  const [isTrying, setTrying] = useState(false);
  const spoken = navigator.language.slice(0, 2);
  const language = (spoken in TEXTS ? spoken : 'fr') as Language;
  const { title, message, button } = TEXTS[language];
  const tryAgain = async () => {
    setTrying(true);
    await (trouble?.tryAgain ?? onTryAgain)();
    setTrying(false);
  };
  return (
    <main className={styles.failure} lang={language} dir={language === 'ar' ? 'rtl' : 'ltr'} role="alert">
      <Icon name="atom_tavik.svg" size={72} />
      <BasicText as="h1" textType="titleCustom1" text={title} />
      <BasicText
        as="p"
        textType="bodyMedium"
        text={trouble?.[language] ?? message}
        color="var(--on-surface-variant)"
      />
      <BasicButton label={button} onPressed={isTrying ? undefined : tryAgain} />
    </main>
  );
}
