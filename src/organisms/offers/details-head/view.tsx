import { type RefObject, useEffect, useRef, useState } from 'react';
import { isBlank, plainText } from '@/core/text';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { SwipePages } from '@/design/layout/swipe-pages';
import { CommonAppBar } from '@/design/page/page-frame';
import { ContentMedia } from '@/design/pictures/content-media';
import { CoverImage } from '@/design/pictures/cover-image';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import type { MediaType } from '@/entities/thumbnail';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { each } from '@/organisms/shared/each';
import { playMedia } from '@/organisms/shared/play-media';
import { OrgDetailsCard } from './record';
import styles from './view.module.css';

/** How a tap on a medium is announced. */
function getMediaType(type: MediaType | undefined): { icon?: string; tagColor?: string; label?: string } {
  switch (type) {
    case 'IMAGE':
      return { icon: 'atom_primaryicon_righ.svg' };
    case 'VIDEO':
    case 'AUDIO':
      return { icon: 'atom_primaryicon_play_filled.svg', tagColor: '#a885d8', label: S.title_label_tag_play };
    case 'EXTERNAL':
      return { icon: 'atom_primaryicon_gaming_filled.svg', label: S.title_label_tag_play };
    case 'PDF':
      return { icon: 'atom_primaryicon_righ.svg', tagColor: '#50be87', label: S.title_label_tag_read };
    default:
      return {};
  }
}

function tapOnMedium({ media, cover, destinationModel }: ItemDataCardCover, page: ArgumentsDataScreen) {
  const isRecording = media?.type === 'AUDIO' || media?.type === 'VIDEO';
  const file = isRecording ? media.value : media?.type === 'IMAGE' ? cover?.value : undefined;
  if (!isBlank(file)) {
    if (!isRecording) return () => navigate('/FullScreenImagePage', file);
    return () => playMedia(media, media.type === 'AUDIO' ? (cover ?? { type: 'IMAGE' }) : undefined);
  }
  return destinationModel && (() => openDestination(destinationModel, page));
}

/** The head of a details page, of which a bar stays when the page is scrolled. */
export function OrgCarouselBanner({ json, isCoverOnly }: OrganismProps & { isCoverOnly?: boolean }) {
  const details = useOrganism(OrgDetailsCard, json) ?? {};
  const { title, subTitle, thumbnail, actions = [] } = details;
  const media = useRef<HTMLDivElement>(null);
  const isCollapsed = useScrolledAway(media);
  return (
    <div className={styles.head}>
      <div className={`${styles.bar} ${isCollapsed ? '' : styles.untitled}`}>
        <CommonAppBar
          leadingButton
          title={plainText(title)}
          actions={each(actions, ({ label, thumbnail: icon, destinationModel }) => (
            <BasicIconButton
              icon={icon?.value || 'container_transparent.svg'}
              label={label || S.label_open}
              onPressed={destinationModel && (() => openDestination(destinationModel))}
            />
          ))}
        />
      </div>
      <div ref={media} className={styles.media}>
        {isCoverOnly ? (
          <CoverImage
            url={details.cover?.value}
            height="auto"
            placeholder="atom_specialicon_missedimg_l.svg"
          />
        ) : (
          <Media {...details} />
        )}
      </div>
      <div className={styles.title}>
        {!isBlank(thumbnail?.value) && thumbnail?.value !== details.cover?.value && (
          <BasicThumbnail type="imageSquare" url={thumbnail?.value} />
        )}
        <div>
          <BasicText as="h2" textType="headlineSmallCustom1" text={title} />
          <BasicText textType="bodyMedium" text={subTitle} color="var(--on-surface-variant)" />
        </div>
      </div>
    </div>
  );
}

/** The same head with nothing but its cover above the title, whatever items come with it. */
export const StickyHeaderWidget = (props: OrganismProps) => <OrgCarouselBanner {...props} isCoverOnly />;

/** Whether the element has gone up behind the bar. */
function useScrolledAway(element: RefObject<Element | null>): boolean {
  const [isAway, setAway] = useState(false);
  useEffect(() => {
    if (!element.current) return;
    const observer = new IntersectionObserver(([entry]) => setAway(!entry?.isIntersecting), {
      rootMargin: '-56px 0px 0px',
    });
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);
  return isAway;
}

function Media({ title, subTitle, cover, thumbnail, isEmpty, items = [] }: Partial<OrgDetailsCard>) {
  const [current, setCurrent] = useState(0);
  if (isEmpty || !items.length) {
    return <ContentMedia title={title} subtitle={subTitle} imageUrl={cover?.value} height="100%" />;
  }
  return (
    <SwipePages height="100%" onPageChanged={setCurrent}>
      {each(items, (item) => {
        const onTap = tapOnMedium(item, { title, subTitle, thumbnail });
        return (
          <ContentMedia
            title={item.title}
            subtitle={item.subTitle}
            tag={item.tag}
            imageUrl={item.cover?.value}
            iconUrl={item.iconTag?.type === 'IMAGE' ? item.iconTag.value : undefined}
            tagIcon={item.iconTag?.type === 'LOCAL' ? item.iconTag.value : undefined}
            {...(onTap && getMediaType(item.media?.type))}
            height="100%"
            onTap={onTap}
            dotsLastIndex={items.length > 1 ? items.length - 1 : undefined}
            dotsPosition={current}
          />
        );
      })}
    </SwipePages>
  );
}
