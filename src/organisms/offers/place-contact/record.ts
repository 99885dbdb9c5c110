import * as z from 'zod/mini';
import { mapLink } from '@/core/open-link';
import { DestinationCallModel, Location } from '@/entities/buttons';
import { opt, text } from '@/entities/codecs';
import { Track } from '@/entities/destination';
import { Thumbnail } from '@/entities/thumbnail';

/** The button that shows the way to a place. */
const DestinationItineraryModel = z.object({
  thumbnail: opt(Thumbnail),
  label: opt(text),
  destinationModel: opt(
    z.object({
      location: opt(Location),
      destinationType: opt(text),
      routeName: opt(text),
      track: opt(Track),
    }),
  ),
});

/** A place with a button that leads there and one that calls it. */
export const StickedButtonWithTitleEntity = z.object({
  title: opt(text),
  subTitle1: opt(text),
  subTitle2: opt(text),
  organismName: opt(text),
  destinationItineraryModel: opt(DestinationItineraryModel),
  destinationCallModel: opt(DestinationCallModel),
});

export const directionsTo = ({ lat = '', lon = '' }: Location) =>
  `${mapLink(`${lat},${lon}`)}&directionsmode=driving`;
