import type { IncomingMessage, ServerResponse } from 'node:http';

const MEGABYTE = 1024 * 1024;

/** Photos of papers take eight minutes over 2G. */
export const LONGEST_UPLOAD = 10 * 60_000;

const LIMITS = {
  largest: 32 * MEGABYTE,
  /** For all bodies together, from their first byte to their answer. */
  budget: 96 * MEGABYTE,
  /** Over 2G one lost packet stops all that follow it for longer than half a minute. */
  longestSilence: 2 * 60_000,
  deadline: LONGEST_UPLOAD,
};
export type BodyLimits = typeof LIMITS;

/** What it costs to hold a piece of a body, however short it is. */
const PIECE_SIZE = 256;

/** Bodies up to this size, payments among them, have the rest of the budget to themselves. */
const SMALL = 8 * 1024;
const SHARE_OF_LARGE = 0.9;

/** A whole body. It counts against the budget until it is released. */
type Received = { body: Buffer; release(): void };

/** Too large; or there was no room or no end of it, and it may be sent again. */
type Refusal = 413 | 429;

type Upload = {
  cost: number;
  /** When it had last grown by a noticeable part of itself: a byte now and then is silence too. */
  heard: number;
  refuse(status: Refusal): void;
};

/** How much larger a body must be to count as heard again. */
const NOTICEABLE = 1.03;

/** How long the rest of a refused body is still read. */
const LONGEST_REST = 10_000;

/**
 * Reads requests' bodies within one budget, and answers what it refuses. When the budget is spent the unfinished one
 * goes that holds the most for the longest silence: neither a small one nor a large one that still arrives has to give
 * way to those that have stopped.
 */
export function bodyReader(limits: Partial<BodyLimits> = {}) {
  const { largest, budget, longestSilence, deadline } = { ...LIMITS, ...limits };
  const unfinished = new Set<Upload>();
  let spent = 0;

  function makeRoom(now: number): void {
    // Whole bodies stay until their answer: large ones could hold all of the budget while a server is slow.
    while (spent > budget * SHARE_OF_LARGE && unfinished.size) {
      const waste = ({ cost, heard }: Upload) => cost * (now - heard);
      const worst = [...unfinished].reduce((worst, upload) =>
        waste(upload) > waste(worst) ? upload : worst,
      );
      if (spent <= budget && worst.cost <= SMALL) return;
      worst.refuse(429);
    }
  }

  return (incoming: IncomingMessage, outgoing: ServerResponse): Promise<Received | undefined> =>
    new Promise((resolve) => {
      function turnAway(status: Refusal): void {
        outgoing.writeHead(status, { connection: 'close', 'content-length': 0 }).flushHeaders();
        // To a proxy that is still sending, a connection that closes at once is a broken gateway.
        const end = () => outgoing.end();
        incoming.resume().once('close', end);
        setTimeout(end, LONGEST_REST).unref();
        resolve(undefined);
      }
      if (Number(incoming.headers['content-length']) > largest) return turnAway(413);
      const pieces: Buffer[] = [];
      const began = Date.now();
      let size = 0;
      let heardSize = 0;

      const upload: Upload = {
        cost: 0,
        heard: performance.now(),
        refuse(status) {
          if (!stop()) return;
          pieces.length = 0;
          release();
          turnAway(status);
        },
      };
      const giveUp = () => upload.refuse(429);
      const silence = setTimeout(giveUp, longestSilence);

      function stop(): boolean {
        clearTimeout(silence);
        incoming.off('data', take);
        return unfinished.delete(upload);
      }

      function release(): void {
        spent -= upload.cost;
        upload.cost = 0;
      }

      function take(piece: Buffer): void {
        size += piece.length;
        if (size > largest) upload.refuse(413);
        else if (Date.now() - began > deadline) giveUp();
        else {
          const now = performance.now();
          silence.refresh();
          if (size > heardSize * NOTICEABLE) {
            heardSize = size;
            upload.heard = now;
          }
          pieces.push(piece);
          upload.cost += piece.length + PIECE_SIZE;
          spent += piece.length + PIECE_SIZE;
          makeRoom(now);
        }
      }

      unfinished.add(upload);
      incoming.on('data', take).on('close', giveUp);
      incoming.on('end', () => {
        if (stop()) resolve({ body: Buffer.concat(pieces.splice(0)), release });
      });
    });
}
