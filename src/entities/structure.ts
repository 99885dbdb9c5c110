import * as z from 'zod/mini';
import { flag, jsonMap, opt, optOr, text, wholeNumber } from './codecs';
import { Thumbnail } from './thumbnail';

export const AppBarEntity = z.object({
  title: opt(text),
  showAvatar: flag,
  enableSearch: flag,
  enableNotifications: flag,
  enableAssistance: flag,
  hide: flag,
});
export type AppBarEntity = z.output<typeof AppBarEntity>;

/** A page as the server describes it. Its organisms stay raw until each is read by its own record. */
export const StructuresDto = z.object({
  screenName: opt(text),
  organisms: opt(jsonMap),
  /** The server's own word on the page, whatever the HTTP status of its answer. Templates write it outside quotes. */
  codeStatus: optOr(wholeNumber, 200),
  /** The server calls the page empty. No page goes by it. */
  checkEmpty: flag,
  title: opt(text),
  message: opt(text),
  thumbnail: opt(Thumbnail),
  apiVersion: opt(text),
  screenTitle: opt(text),
  appBar: opt(AppBarEntity),
  /** Organisms pinned below the scrolling ones. */
  footer: opt(jsonMap),
});
export type StructuresDto = z.output<typeof StructuresDto>;

/** The app bar that a page shows: its own title wins over the bar's. */
export const appBarOf = ({ appBar, screenTitle }: StructuresDto): AppBarEntity => ({
  ...appBar,
  title: screenTitle || appBar?.title || '',
});

/** A server action, or the update of one organism. */
export interface ActionParams {
  path?: string;
  body?: Record<string, unknown>;
}

/** A file that the server gives as base64 text when `body` is posted to `url`. */
export interface DownloadFileBase64Params {
  nameFile: string;
  url: string;
  body: Record<string, unknown>;
}
