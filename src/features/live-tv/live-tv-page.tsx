import { useCallback, useState } from 'react';
import { useNow } from '@/core/use-now';
import { BlockHeader } from '@/design/layout/section-header';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { TabBarChips } from '@/organisms/controls/tabs/chips';
import { TabBarChipsLoader } from '@/organisms/controls/tabs/skeleton';
import { each } from '@/organisms/shared/each';
import { getAllChannelsInfo, getCategories, scheduleOf } from './channels';
import { ChannelCard, Column, Frame, Loaded, NoPrograms, openChannel } from './views';

export default function ZarozeDiMainPage() {
  const [selected, select] = useState(0);
  return (
    <Frame title={S.label_tavik_tv}>
      <Loaded loaded={useLoaded(getCategories, { renews: true })} placeholder={<TabBarChipsLoader />}>
        {({ categories }) => (
          <>
            <TabBarChips items={categories} selected={selected} onSelected={select} />
            <OnAir key={selected} categoryId={categories[selected]?.id} />
          </>
        )}
      </Loaded>
    </Frame>
  );
}

function OnAir({ categoryId }: { categoryId?: string }) {
  const load = useCallback(() => getAllChannelsInfo({ categoryId }), [categoryId]);
  const loaded = useLoaded(load, { renews: true });
  const now = useNow();
  return (
    <Loaded loaded={loaded}>
      {({ channels }) => (
        <Column>
          <BlockHeader
            title={S.label_now_playing}
            seeAllLabel={S.label_can_channels_page_title}
            onTap={() => navigate('/ZarozeDiChannelsPagePath', {})}
          />
          {!channels.length && <NoPrograms />}
          {each(channels, (channel) => (
            <ChannelCard
              channel={channel}
              program={scheduleOf(channel.programs, now)[0]}
              onTap={() => openChannel(channel)}
            />
          ))}
        </Column>
      )}
    </Loaded>
  );
}
