import { useState } from 'react';
import { useNow } from '@/core/use-now';
import { BasicButton } from '@/design/buttons/button';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { TabBarChips } from '@/organisms/controls/tabs/chips';
import { TabBarChipsLoader } from '@/organisms/controls/tabs/skeleton';
import { getTournament, scheduleOf } from './channels';
import { Column, Frame, Loaded, NoPrograms, Schedule } from './views';

/** All the matches, a channel at a time. It begins with the channel that `itemId` names. */
export default function CanChannelsPage({ data }: PageProps<'/CanChannelsPagePath'>) {
  const [chosenId, choose] = useState(data.itemId);
  const now = useNow();
  return (
    <Frame title={data.title || S.label_programme}>
      <Loaded loaded={useLoaded(getTournament, { renews: true })} placeholder={<TabBarChipsLoader />}>
        {(channels) => {
          const channel = channels.find(({ id }) => id === chosenId) ?? channels[0];
          if (!channel) return <NoPrograms />;
          const programs = scheduleOf(channel.programs, now);
          return (
            <>
              <TabBarChips
                items={channels.map(({ name }) => ({ label: name }))}
                selected={channels.indexOf(channel)}
                onSelected={(index) => choose(channels[index]?.id)}
              />
              <Column>
                {programs.length ? <Schedule programs={programs} isMatch /> : <NoPrograms />}
                {programs[0]?.status === 'live' && (
                  <BasicButton
                    label={S.label_watch_live}
                    onPressed={() => navigate('/CanMatchPagePath', channel)}
                  />
                )}
              </Column>
            </>
          );
        }}
      </Loaded>
    </Frame>
  );
}
