import type * as z from 'zod/mini';
import type { OrgQuickActionsEntity } from '@/organisms/controls/quick-actions/record';
import type { Block } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { accessOf } from '../../operator/wallet-access';
import { withdrawalPage } from '../../samples/quickactions';
import { icon, page } from '../../samples/sample';

export const miniServices: Block = {
  organismName: 'org_quickactions_small',
  sectionTitle: { fr: 'Mini-services', en: 'Mini-services', ar: 'خدمات مصغّرة' },
  data: forCustomers(
    ({ customer, say }): z.input<typeof OrgQuickActionsEntity> => ({
      quickActions: [
        {
          label: say({ fr: 'Espèces', en: 'Cash', ar: 'النقد' }),
          thumbnail: icon('atom_specialicon_withdrawal.svg'),
          destinationModel: { ...withdrawalPage, access_mode: accessOf(customer) },
        },
        {
          label: say({ fr: 'Assurance mobile', en: 'Phone insurance', ar: 'تأمين الهاتف' }),
          thumbnail: icon('atom_specialicon_assistance.svg'),
          destinationModel: page('/OpenServiceVuruzPage', undefined, {
            body: { reference: 'assur', name: 'Brivon Assur' },
          }),
        },
      ],
    }),
  ),
};
