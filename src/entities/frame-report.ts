/** What a page that the gateway relays tells the app around it. */
export interface FrameReport {
  /** The partner's server has answered for this address. */
  reached?: string;
  /** The frame is on its way to this one. */
  next?: string;
  /** The partner's server gave no answer. */
  failed?: boolean;
}
