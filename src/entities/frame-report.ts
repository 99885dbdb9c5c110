/** What a page of the gateway's tells the app around it. */
export interface FrameReport {
  /** The name that the app has given the frame. No page outside knows it. */
  frame?: string;
  /** The partner's server has answered for this address. */
  reached?: string;
  /** The frame is on its way to this one. */
  next?: string;
  /** The page that has told all this is gone. The next one may tell nothing. */
  left?: boolean;
  /** The customer has tapped on something that may send what they have typed. */
  tapped?: boolean;
  /** The partner's server gave no answer. */
  failed?: boolean;
  /** The frame has come to a link of the operator's, which leads to this address of the app. */
  link?: string;
}
