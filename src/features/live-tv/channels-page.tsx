import { useCallback, useState } from 'react';
import { useNow } from '@/core/use-now';
import { Tappable } from '@/design/buttons/tappable';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { BasicText } from '@/design/text/text';
import { paramsAfter } from '@/engine/page-controller';
import { useLoaded } from '@/engine/use-loaded';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { TabBarChipsFilter } from '@/organisms/controls/tabs/chips';
import { each } from '@/organisms/shared/each';
import { CHANNELS_SCREEN, type Channel, getAllChannelsInfo, scheduleOf } from './channels';
import { Column, Frame, Loaded, NoPrograms, openChannel, timeOf } from './views';
import styles from './views.module.css';

export default function ZarozeDiChannelsPage({ data }: PageProps<'/ZarozeDiChannelsPagePath'>) {
  const [body, setBody] = useState(data.body);
  useRefresh(data.screenName ?? CHANNELS_SCREEN, (signal) =>
    setBody({ ...paramsAfter(signal.body, body, data.body) }),
  );
  return (
    <Frame title={data.title || S.label_can_channels_page_title}>
      <Channels key={JSON.stringify(body)} body={body} />
    </Frame>
  );
}

function Channels({ body }: { body?: JsonMap }) {
  const load = useCallback(() => getAllChannelsInfo(body), [body]);
  const loaded = useLoaded(load, { renews: true });
  const now = useNow();
  const applied = typeof body?.filterValue === 'string' ? body.filterValue : '';
  return (
    <Loaded loaded={loaded}>
      {({ channels, filterDestination }) => (
        <>
          {filterDestination && (
            <TabBarChipsFilter
              filters={[
                {
                  label: applied || S.label_filter_channels,
                  isActive: Boolean(applied),
                  hasChoices: true,
                  onTap: () => openDestination(filterDestination),
                },
              ]}
            />
          )}
          <Column>
            {!channels.length && <NoPrograms />}
            <div>
              {each(channels, (channel) => (
                <Row channel={channel} now={now} />
              ))}
            </div>
          </Column>
        </>
      )}
    </Loaded>
  );
}

function Row({ channel, now }: { channel: Channel; now: Date }) {
  return (
    <Tappable className={styles.channel} onTap={() => openChannel(channel)}>
      <span className={styles.logo}>
        <NetworkPicture url={channel.logo} fit="contain" />
      </span>
      <span className={styles.texts}>
        <BasicText textType="titleSmall" text={channel.name} maxLines={1} />
        {each(scheduleOf(channel.programs, now).slice(0, 2), ({ status, mayBeOver, start, title }) => (
          <BasicText
            textType="labelMedium"
            text={`${status === 'live' && !mayBeOver ? S.label_now_playing : timeOf(start)} · ${title}`}
            color={status === 'live' ? 'var(--tertiary-text)' : 'var(--on-surface-variant)'}
            maxLines={1}
          />
        ))}
      </span>
    </Tappable>
  );
}
