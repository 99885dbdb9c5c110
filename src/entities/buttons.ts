import * as z from 'zod/mini';
import { flag, opt, optOr, strictEnum, text } from './codecs';
import { ActionScreen, DestinationModel, Track } from './destination';
import { Thumbnail } from './thumbnail';

/** A button as the server styles it. */
export const MolButtonEntity = z.object({
  type: optOr(strictEnum('ICON', 'TEXT', 'ICONTEXT'), 'TEXT'),
  style: optOr(strictEnum('FILLED', 'FILLEDTONAL', 'OUTLINED', 'GHOST'), 'FILLED'),
  color: optOr(strictEnum('PRIMARY', 'SECONDARY', 'TERTIARY', 'ERROR', 'SUCCESS'), 'PRIMARY'),
  destinationModel: opt(DestinationModel),
  action: opt(ActionScreen),
  /** A tap runs `action` to get the token of a partner's service. */
  generateSpecificToken: flag,
  text: opt(text),
  icon: opt(Thumbnail),
  title: opt(text),
  /** The icon when `icon` gives none. */
  thumbnail: opt(Thumbnail),
});
export type MolButtonEntity = z.output<typeof MolButtonEntity>;

/** The button of a card. */
export const ItemButton = z.object({
  destinationModel: opt(DestinationModel),
  label: opt(text),
  icon: opt(text),
});

/** An icon button of a card or of a page's header. */
export const Action = z.object({
  label: opt(text),
  enable: flag,
  destinationModel: opt(DestinationModel),
  thumbnail: opt(Thumbnail),
});

/** A button that calls somebody. */
export const DestinationCallModel = z.object({
  thumbnail: opt(Thumbnail),
  label: opt(text),
  destinationModel: opt(
    z.object({ destinationType: opt(text), phone: opt(text), routeName: opt(text), track: opt(Track) }),
  ),
});

/** A place in decimal degrees, as texts. */
export const Location = z.object({ lat: opt(text), lon: opt(text) });
export type Location = z.output<typeof Location>;
