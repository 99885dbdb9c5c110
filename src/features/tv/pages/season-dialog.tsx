import { useState } from 'react';
import { Glyph } from '@/design/pictures/glyph';
import type { PageProps } from '@/navigation/routes';
import type { Season } from '../catalogue/tile';
import { seasonName } from '../formats';
import { tvTexts } from '../texts';
import styles from './season-dialog.module.css';

/** Long enough to see the choice marked. */
const CLOSE_DELAY = 300;

export default function SeasonDialog({ data, onResult, close }: PageProps<'/TvSeasonDialogPath'>) {
  const [selected, setSelected] = useState(data.selected);
  const choose = (season: Season) => {
    if (season !== selected) onResult(season);
    setSelected(season);
    setTimeout(close, CLOSE_DELAY);
  };
  return (
    <div data-theme="dark" className={styles.dialog}>
      <h2>{tvTexts().seasons}</h2>
      <ul>
        {data.seasons.map((season) => (
          <li key={season.Id}>
            <button type="button" aria-current={season === selected} onClick={() => choose(season)}>
              {seasonName(season)}
            </button>
          </li>
        ))}
      </ul>
      <button type="button" className={styles.close} aria-label={tvTexts().close} onClick={close}>
        <Glyph shape="close" />
      </button>
    </div>
  );
}
