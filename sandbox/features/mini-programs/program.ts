/*
 * Describes the sandbox's shop and builds the tile that opens it at `/`, with the customer's
 * language in the parameters, so that French gives `lang=fr`.
 */
import type { Call } from '../../kit/kit';
import { icon, page } from '../../samples/sample';

/** What an operator would list in `mini_programs`. */
export const SANDBOX_PROGRAM = { miniAppId: 'chez-adjoua', name: 'Chez Adjoua', site: 'adjoua' };

export const programTile = ({ language }: Call) => ({
  label: { text: SANDBOX_PROGRAM.name },
  thumbnail: icon('atom_specialicon_paymerchant.svg'),
  mol_button: {
    destinationModel: page('/TcmppHomePagePath', undefined, {
      body: {
        miniAppId: SANDBOX_PROGRAM.miniAppId,
        miniAppParams: { entryPath: '/', params: `lang=${language}` },
      },
    }),
  },
});
