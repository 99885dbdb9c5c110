import { useCallback } from 'react';
import type { Outcome } from '@/core/failures';
import { useNow } from '@/core/use-now';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { SectionHeader } from '@/design/layout/section-header';
import { useCheck } from '@/engine/submission';
import { useLoaded } from '@/engine/use-loaded';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { UnplayableNotice } from '@/templates/player/can-play';
import { type Broadcast, getChannelDetailsInfo, getPrograms, scheduleOf } from './channels';
import { ChannelCard, Column, Frame, Loaded, NoPrograms, Schedule } from './views';

export function CanMatchPage({ data: { id, name } }: PageProps<'/CanMatchPagePath'>) {
  return <MatchPage title={name} load={useCallback(() => getPrograms(id), [id])} isMatch />;
}

export function ZarozeDiMatchPage({ data: { title, itemId, body } }: PageProps<'/ZarozeDiMatchPagePath'>) {
  const load = useCallback(() => getChannelDetailsInfo({ itemId, ...body }), [itemId, body]);
  return <MatchPage title={title} load={load} />;
}

const askToSubscribe = (pass: DestinationModel) =>
  messenger.showDialog({
    title: S.label_subscription_required,
    description: S.label_subscription_required_description,
    negativeButtonText: S.label_dismiss,
    positiveButtonText: S.label_buy_passes,
    positiveCallback: (close) => {
      close();
      openDestination(pass);
    },
  });

type Props = { title?: string; load: () => Promise<Outcome<Broadcast>>; isMatch?: boolean };

/** What one channel shows now and later, with the way to watch it. */
function MatchPage({ title, load, isMatch }: Props) {
  const loaded = useLoaded(load, { renews: true });
  // A pass may have been bought.
  useRefresh(Signal.lineChanged, loaded.renew);
  const submit = useCheck();
  const now = useNow();
  const channelName = loaded.value?.name ?? title;

  // Asked anew at each tap: a pass may have been bought, or have run out, since the page was loaded.
  const watch = () =>
    submit(load, ({ programs, stream, remainingSeconds, passDestination }) => {
      if (!stream) {
        if (passDestination) void askToSubscribe(passDestination);
        else messenger.showErrorSnackbar(S.label_not_on_air);
        return;
      }
      const until = remainingSeconds === undefined ? undefined : Date.now() + remainingSeconds * 1000;
      const path = isMatch ? '/CanStreamingPagePath' : '/ZarozeDiStreamingPagePath';
      navigate(path, { channelName, programs, stream, until }, loaded.renew);
    });

  return (
    <Frame title={channelName}>
      <Loaded loaded={loaded}>
        {({ logo, programs, stream, passDestination }) => {
          const [first, ...later] = scheduleOf(programs, now);
          const isForSale = !stream && passDestination !== undefined;
          const isOn = !isMatch || first?.status === 'live';
          if (isMatch && !first) return <NoPrograms />;
          return (
            <Column>
              <ChannelCard channel={{ logo }} program={first} isMatch={isMatch} onTap={watch} />
              {isForSale && <UnplayableNotice />}
              {(isOn || isForSale) && (
                <BasicButton label={isOn ? S.label_watch_live : S.label_buy_passes} onPressed={watch} />
              )}
              {later.length > 0 && (
                <section>
                  <SectionHeader
                    title={isMatch ? S.label_full_match_programme : S.label_up_next}
                    titleMaxLines={2}
                  />
                  <Schedule programs={later} isMatch={isMatch} />
                </section>
              )}
            </Column>
          );
        }}
      </Loaded>
    </Frame>
  );
}
