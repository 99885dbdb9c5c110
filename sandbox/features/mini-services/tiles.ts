import type * as z from 'zod/mini';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import type { Block } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { icon, page } from '../../samples/sample';

const tile = (reference: string, name: string, picture: string, label = name) => ({
  label,
  thumbnail: icon(picture),
  destinationModel: page('/OpenServiceVuruzPage', undefined, { body: { reference, name } }),
});

export const miniServices: Block = {
  organismName: 'org_quickactions_small',
  sectionTitle: { fr: 'Mini-services', en: 'Mini-services', ar: 'خدمات مصغّرة' },
  data: forCustomers(
    ({ say }): z.input<typeof OrgQuickActionsEntity> => ({
      quickActions: [
        tile(
          'withdraw-deposit',
          'Brivon Money',
          'atom_specialicon_withdrawal.svg',
          say({ fr: 'Espèces', en: 'Cash', ar: 'النقد' }),
        ),
        tile(
          'assur',
          'Brivon Assur',
          'atom_specialicon_assistance.svg',
          say({ fr: 'Assurance mobile', en: 'Phone insurance', ar: 'تأمين الهاتف' }),
        ),
      ],
    }),
  ),
};
