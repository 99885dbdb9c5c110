import * as z from 'zod/mini';
import { MolButtonEntity } from '@/entities/buttons';
import { CardItemEntity } from '@/entities/cards';
import { opt, renamed, text } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { TextEntity } from '@/entities/text-entity';

export const OrgSectionInfoMyLineEntity = renamed(
  z.object({
    organismName: opt(text),
    title: opt(TextEntity),
    items: opt(z.array(CardItemEntity)),
    request: opt(RequestOrgEntity),
    molButton: opt(MolButtonEntity),
    /** The name under which a finished payment may have left fields for its request. */
    screenName: opt(text),
  }),
  { molButton: 'mol_button' },
);
