import * as z from 'zod/mini';
import { MolButtonEntity } from '@/entities/buttons';
import { flag, opt, renamed } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';

/** A button that leads somewhere or has the server do something. */
export const OrgButtonEntity = renamed(
  z.object({
    molButton: opt(MolButtonEntity),
    enabled: flag,
    /** As wide as the page. */
    expand: flag,
    /** Brings the button that the page itself can't describe. */
    request: opt(RequestOrgEntity),
  }),
  { molButton: 'mol_button' },
);
export type OrgButtonEntity = z.output<typeof OrgButtonEntity>;
