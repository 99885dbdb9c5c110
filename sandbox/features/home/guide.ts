/*
 * Offers shortcuts to a film, the terms, their PDF and the news, and registers the TERMS screen
 * that one of them opens. The film and the PDF are named by the id of their tile, while the terms
 * and the news are named by the screen in their destination.
 */
import type * as z from 'zod/mini';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import { type Block, type Said, screen } from '../../kit/kit';
import { clip } from '../../samples/recordings';
import { icon, page } from '../../samples/sample';
import { TERMS, TERMS_PDF } from '../../samples/terms';
import { NEWS } from './news';

const GUIDE: Said = { fr: 'Bien démarrer', en: 'Getting started', ar: 'دليل البداية' };
const VIDEO: Said = { fr: 'Tavik en vidéo', en: 'Tavik video tour', ar: 'Tavik بالفيديو' };
const CONTRACT: Said = { fr: 'Conditions en PDF', en: 'Terms as a PDF', ar: 'الشروط بصيغة PDF' };

/** The home page's way to the film, the terms and the news. */
export const guide: Block = {
  organismName: 'org_quickactions_small',
  sectionTitle: GUIDE,
  // Runs for each call because the labels depend on the language, and so does the id of the PDF
  // tile.
  data: ({ say }): z.input<typeof OrgQuickActionsEntity> => ({
    quickActions: [
      {
        id: clip(),
        label: say(VIDEO),
        thumbnail: icon('atom_primaryicon_play.svg'),
        destinationModel: page('/FullScreenMediaPage', undefined, { body: { autoPlay: true } }),
      },
      {
        label: say({ fr: 'Nos conditions', en: 'Our terms', ar: 'شروطنا' }),
        thumbnail: icon('atom_primaryicon_info_filled.svg'),
        destinationModel: page('/termsAndConditionsPagePath', 'TERMS'),
      },
      {
        id: say(TERMS_PDF),
        label: say(CONTRACT),
        thumbnail: icon('atom_primaryicon_receipt_filled.svg'),
        destinationModel: page('/PdfPagePath'),
      },
      {
        label: say(NEWS),
        thumbnail: icon('atom_secondaryicon_globe_outlined.svg'),
        destinationModel: page('/BasicScreenPagePath', 'NEWS'),
      },
    ],
  }),
};

screen('TERMS', {
  guests: true,
  // Joins all the terms into one HTML text, each pair giving a heading followed by its paragraph.
  // It is open to guests, so the terms can be read before signing in.
  data: ({ say }) => ({
    organisms: {
      org1: { text: TERMS.map(([heading, text]) => `<h2>${say(heading)}</h2><p>${say(text)}</p>`).join('') },
    },
  }),
});
