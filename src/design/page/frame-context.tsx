import { dequal } from 'dequal/lite';
import { createContext, type ReactNode, use, useState } from 'react';

/** What page frames show and do that only the rooms above know. */
type Frame = {
  /** There is something to go back to: a page, a sheet or a dialog. */
  canPop: boolean;
  /** It stands in a sheet or a dialog, which closes without a bar. */
  isSheet: boolean;
  onBack: () => void;
  /** Opens one of the app's own pages, "/SearchPagePath" for one. */
  onOpen: (path: string) => void;
  notificationCount: number;
  onNotificationsSeen: () => void;
  /** The signed-in customer's picture: the name of a drawn one, or an address. */
  userAvatar?: string;
};

const FrameContext = createContext<Frame>({
  canPop: false,
  isSheet: false,
  onBack: () => {},
  onOpen: () => {},
  notificationCount: 0,
  onNotificationsSeen: () => {},
});

export const useFrame = () => use(FrameContext);

/** The shell gives what holds everywhere; around each page, the router adds what holds there. */
export function FrameProvider({ children, ...values }: Partial<Frame> & { children: ReactNode }) {
  const latest = { ...useFrame(), ...values };
  // The stack draws this at every move; another object would draw the bars of all open pages again.
  const [frame, setFrame] = useState(latest);
  if (!dequal(frame, latest)) setFrame(latest);
  return <FrameContext value={frame}>{children}</FrameContext>;
}
