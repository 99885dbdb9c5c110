import { useEffect } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { openShop, openUrlInBrowser } from '../open';
import {
  type CheckVersion,
  CheckVersionAction,
  deviceBootstrap,
  noteUpdateOffered,
} from '../platform/bootstrap';
import { tvTexts } from '../texts';
import { TvScaffold } from '../views/frame';
import styles from './update-screen.module.css';

export function UpdateScreen({ verdict, onLeave }: { verdict: CheckVersion; onLeave: () => void }) {
  const { Action, DefaultTitle, DefaultText, ShopUrl, HelpUrl } = verdict;
  const isForced = Action === CheckVersionAction.forceUpdate;
  useEffect(() => {
    if (!isForced) void noteUpdateOffered();
  }, [isForced]);
  const texts = tvTexts();
  return (
    <TvScaffold>
      <div className={styles.screen}>
        <Icon name="/assets/svg/app_update_logo.svg" size={96} />
        <BasicText
          textType="titleCustom1"
          text={DefaultTitle || (isForced ? texts.updateRequired : texts.updateAvailable)}
          as="h1"
        />
        <BasicText
          textType="bodyMedium"
          text={DefaultText || (isForced ? texts.updateRequiredText : texts.updateAvailableText)}
          as="p"
        />
        <div className={styles.buttons}>
          {ShopUrl === '' && <BasicButton label={texts.back} onPressed={onLeave} />}
          {ShopUrl && <BasicButton label={texts.update} onPressed={() => openShop(ShopUrl)} />}
          {!isForced && (
            <BasicButton
              label={texts.later}
              buttonType="outlined"
              buttonColor="secondary"
              onPressed={deviceBootstrap.skipAppUpdate}
            />
          )}
        </div>
        {HelpUrl && (
          <p>
            {texts.questions}{' '}
            <button type="button" className={styles.link} onClick={() => openUrlInBrowser(HelpUrl)}>
              {texts.seeFaq}
            </button>
          </p>
        )}
      </div>
    </TvScaffold>
  );
}
