import { useDeferredValue } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { navigate } from '@/navigation/navigate';
import { type Brand, type Section, TV_GUIDE_PAGE } from '../catalogue/sections';
import { tvTexts } from '../texts';
import { AssetRow } from './assets';
import { BannerCarousel } from './banners';
import { Notice, SectionTitle } from './frame';
import { Picture } from './pictures';
import styles from './sections.module.css';

const GENRES = [
  ['news', '/assets/svg/news_logo.svg'],
  ['sports', '/assets/svg/sport_logo.svg'],
  ['documentary', '/assets/svg/documentary_logo.svg'],
  ['action', '/assets/svg/action_logo.svg'],
  ['adventure', '/assets/svg/adventure_logo.svg'],
  ['crime', '/assets/svg/crime_logo.svg'],
  ['kids', '/assets/svg/kids_logo.svg'],
  ['allGenres', '/assets/svg/all_genres_logo.svg'],
] as const;

/** The platform has no page for a genre: they lead nowhere. */
const Genres = () => (
  <div>
    <SectionTitle title={tvTexts().genres} />
    <SnapCarousel label={tvTexts().genres} tabIndex={0}>
      {GENRES.map(([name, icon]) => (
        <div key={name} className={styles.genre}>
          <span>
            <Icon name={icon} size={32} />
          </span>
          <BasicText textType="labelSmall" text={tvTexts()[name]} maxLines={1} />
        </div>
      ))}
    </SnapCarousel>
  </div>
);

function openBrand({ channel, LinkUrl, Name, ImageUrl }: Brand): void {
  if (channel) navigate('/TvChannelPagePath', { channel });
  else navigate('/TvListOfListsPagePath', { pageCodename: LinkUrl, pageTitle: Name, logoUrl: ImageUrl });
}

const Brands = ({ name, items }: { name?: string; items: Brand[] }) => (
  <div>
    <SectionTitle title={name} />
    <SnapCarousel label={name}>
      {items.map((brand, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: brands have no id
        <button key={index} type="button" className={styles.brand} onClick={() => openBrand(brand)}>
          <Picture url={brand.ImageUrl} width={90} height={90} />
          <BasicText textType="labelMedium" text={brand.Name} maxLines={1} />
          <BasicText textType="bodySmall" text={brand.Text} maxLines={1} color="var(--outline)" />
        </button>
      ))}
    </SnapCarousel>
  </div>
);

const LiveChannels = ({ name, items }: { name?: string; items: Brand[] }) => (
  <div data-testid={`tv_guide_section_container - ${name}`}>
    <Brands name={name} items={items} />
    <div className={styles.guide}>
      <BasicButton
        label={tvTexts().guide}
        buttonType="outlined"
        buttonColor="secondary"
        iconModel={{ iconPosition: 'left', icon: 'atom_primaryicon_monthcalendar_outlined.svg' }}
        onPressed={() =>
          navigate('/TvListOfListsPagePath', { pageCodename: TV_GUIDE_PAGE, pageTitle: tvTexts().guide })
        }
      />
    </div>
  </div>
);

function SectionView({ section }: { section: Section }) {
  switch (section.kind) {
    case 'genres':
      return <Genres />;
    case 'liveChannels':
      return <LiveChannels {...section} />;
    case 'brands':
      return <Brands {...section} />;
    case 'banners':
    case 'highlights':
      return <BannerCarousel banners={section.items} isHighlight={section.kind === 'highlights'} />;
    default:
      return <AssetRow {...section} />;
  }
}

const isShown = (section: Section) =>
  section.kind === 'genres' || section.kind === 'liveChannels' || section.items.length > 0;

const AT_ONCE = 3;

/** The rows of a tab or a page. */
export function Sections({ sections }: { sections: Section[] }) {
  // A catalogue has hundreds of cards: what is in sight shows at once, and no tap waits for the rest.
  const drawn = useDeferredValue(sections, sections.slice(0, AT_ONCE));
  if (!sections.some(isShown)) return <Notice />;
  return (
    <div className={styles.sections}>
      {/* biome-ignore lint/suspicious/noArrayIndexKey: a row is its place */}
      {drawn.map((section, index) => isShown(section) && <SectionView key={index} section={section} />)}
    </div>
  );
}
