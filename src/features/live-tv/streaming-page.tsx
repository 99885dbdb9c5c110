import { useEffect, useEffectEvent, useState } from 'react';
import { log } from '@/core/log';
import { useNow } from '@/core/use-now';
import { messenger } from '@/design/feedback/messenger';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { Player } from '@/templates/player/player';
import { getDurationAsString } from '@/templates/video/playback';
import { scheduleOf } from './channels';
import { Column, Frame, hoursOf } from './views';
import styles from './views.module.css';

export default function StreamingPage({ data, onResult, close }: PageProps<'/CanStreamingPagePath'>) {
  const { channelName, programs, stream, until = Number.POSITIVE_INFINITY } = data;
  const [isStopped, setStopped] = useState(false);
  const now = useNow(1000);
  const program = scheduleOf(programs, now).find(({ status }) => status === 'live');
  const seconds = Math.ceil((until - +now) / 1000);
  const left = Number.isFinite(seconds) && getDurationAsString(seconds);

  // Back on the channel's page, the next tap asks for the right to watch anew.
  const stop = (message: string) => {
    setStopped(true);
    close();
    messenger.showSnackbar({ message, duration: 6000, closable: true });
  };
  const endViewing = useEffectEvent(() => {
    stop(S.label_time_is_up);
    onResult('timeIsUp');
  });
  const isTimeUp = seconds <= 0;
  useEffect(() => {
    if (isTimeUp) endViewing();
  }, [isTimeUp]);

  return (
    <Frame title={channelName}>
      <div className={styles.screen}>
        {!isStopped && (
          <Player
            stream={stream}
            title={program?.title}
            isLive
            onClose={close}
            onFailed={(reason, explanation = S.label_playback_failed) => {
              log.error('live TV', reason);
              stop(explanation);
            }}
          >
            <span className={styles.onPicture}>{left}</span>
          </Player>
        )}
      </div>
      <Column>
        {program && (
          <div className={styles.texts}>
            <BasicText textType="titleCustom1" text={program.title} as="h2" />
            <BasicText textType="labelMedium" text={program.category} />
            <BasicText textType="labelMedium" text={hoursOf(program)} color="var(--tertiary-text)" />
          </div>
        )}
        {left && (
          <div className={styles.countdown} role="timer">
            <BasicText textType="bodySmall" text={S.label_remaining_time} />
            <BasicText textType="titleSmall" text={left} />
          </div>
        )}
      </Column>
    </Frame>
  );
}
