/*
 * Shows what is left of the customer's data, voice and SMS, and the passes behind each figure. The
 * numbers come from the valid passes of the line, filtered by kind and then added up. The
 * summary's button opens a sheet with one list for each kind, and each list sends its kind to
 * /home/usage for the details.
 */
import type * as z from 'zod/mini';
import type { OrgSectionInfoMyLineEntity } from '@/organisms/balances/line-summary/record';
import type { OrgUsageDetailsEntity } from '@/organisms/balances/usage-details/record';
import { type Block, endpoint, refuse, type Said, type SignedIn } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { type Allowance, lineOf, validPasses, volume } from '../../operator/line';
import { icon, page } from '../../samples/sample';
import { buying } from '../line/line-offers';
import { NAMES } from '../line/my-line';

/**
 * The colours have no leading '#', because the summary uses them twice with different beginnings:
 * '9b7ad6' becomes '#9b7ad6' for the border and '#229b7ad6' for the background.
 */
const LOOKS: Record<Allowance, [picture: string, colour: string]> = {
  DATA: ['data', '9b7ad6'],
  VOICE: ['voice', '4fbf87'],
  SMS: ['sms', 'f59ad2'],
};
/**
 * The order of LOOKS is thus the order of the summary's items and of the sheet's lists.
 */
const KINDS = Object.keys(LOOKS) as Allowance[];
const iconOf = (kind: Allowance) => icon(`atom_specialicon_${LOOKS[kind][0]}.svg`);

/**
 * A used-up pass with 0 left still counts here; one that never included the kind doesn't.
 */
const passesWith = ({ customer }: SignedIn, kind: Allowance) =>
  validPasses(lineOf(customer)).filter(({ left }) => left[kind] !== undefined);

/**
 * Adds first and formats once: passes with 300 and 200 left hand 500 to volume. Without a pass the
 * sum is 0.
 */
const leftOf = (call: SignedIn, kind: Allowance) =>
  volume(
    kind,
    passesWith(call, kind).reduce((sum, { left }) => sum + (left[kind] ?? 0), 0),
    call.language,
  );

const figure = ({ value, currency }: { value: string; currency: string }) => ({
  first: { text: value },
  second: { text: currency },
});

/** Each list of the sheet asks for its own data. */
const usageSheet = page('/UsageDetailsSheetPagePath', undefined, {
  typeDestination: 'bottomSheet',
  body: {
    organisms: Object.fromEntries(
      KINDS.map((kind) => [
        kind,
        {
          organismName: 'org_usage_details_list',
          request: { selfCall: 'true', path: '/home/usage', requestParams: { kind } },
        },
      ]),
    ),
  },
});

/**
 * Serves both the block and /home/line, so a refresh has the same shape as the first answer.
 */
const summary = (call: SignedIn): z.input<typeof OrgSectionInfoMyLineEntity> => ({
  title: { text: call.say({ fr: 'Mes soldes', en: 'My balances', ar: 'أرصدتي' }) },
  items: KINDS.map((kind) => ({
    label: { text: Object.values(leftOf(call, kind)).join(' ') },
    thumbnail: iconOf(kind),
    thumbnailBorderColor: `#${LOOKS[kind][1]}`,
    thumbnailBackgroundColor: `#22${LOOKS[kind][1]}`,
  })),
  mol_button: { destinationModel: usageSheet },
});

export const lineSummary: Block = {
  organismName: 'org_section_info_my_line',
  data: forCustomers((call) =>
    call.customer.hasLine ? { ...summary(call), request: { path: '/home/line' } } : undefined,
  ),
};

endpoint('/home/line', summary);

const RENEW: Said = { fr: 'Renouveler', en: 'Renew', ar: 'تجديد' };

endpoint('/home/usage', (call): z.input<typeof OrgUsageDetailsEntity> => {
  // The kind comes from the request and is used below as a key of LOOKS and NAMES, so it must be
  // one of KINDS. Anything else is refused with 400.
  const kind = KINDS.find((one) => one === call.body.kind) ?? refuse(400, 400, 'Unknown kind.');
  return {
    thumbnail: iconOf(kind),
    title: { text: call.say(NAMES[kind]) },
    richText: figure(leftOf(call, kind)),
    items: passesWith(call, kind).map(({ offer, left }) => ({
      thumbnail: icon('atom_specialicon_purchasespass.svg'),
      richTitle: figure(volume(kind, left[kind] ?? 0, call.language)),
      subtitle: { text: `${call.say(offer.title)} · ${call.say(RENEW)}` },
      mol_button: { destinationModel: buying(call, offer) },
    })),
  };
});
