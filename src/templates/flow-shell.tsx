import { createContext, use } from 'react';
import { FrameProvider, useFrame } from '@/design/page/frame-context';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBar, CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { InnerPages } from '@/navigation/router/page-stack';

const FlowContext = createContext<object | undefined>(undefined);

/** What the pages of a flow share, by its class: `useFlow(PayMerchantFlow)`. */
export function useFlow<Flow>(kind: new (...args: never[]) => Flow): Flow {
  const flow = use(FlowContext);
  if (!(flow instanceof kind)) throw new Error('this page is open outside its flow');
  return flow;
}

type Props = {
  /** Made with `useOwnCubit` by the flow's page, so that it is there before the first inner page and ends with the flow. */
  flow: object;
  /** Left out where each inner page has its own. */
  title?: string;
  /** "main" has the app's actions and the title under them; "plain" has the arrow and the title alone. */
  bar?: 'main' | 'plain';
  /** Of the title under the main bar. */
  titleLines?: number;
  /** What the bar's arrow does instead of going one page back, as the phone's Back still does. */
  onArrow?: () => void;
  hideKeyboardOnTap?: boolean;
  resizeToAvoidBottomInset?: boolean;
};

/** The page of a route with `pages`: one bar and one state around the inner pages. */
export function FlowShell({ flow, title, bar = 'main', titleLines, onArrow, ...keyboard }: Props) {
  const { onBack } = useFrame();
  const appBar = (
    <FrameProvider onBack={onArrow ?? onBack}>
      {bar === 'plain' ? (
        <CommonAppBar leadingButton title={title} />
      ) : (
        <MainAppBar bottom={title && <CommonAppBarSliver title={title} maxLines={titleLines} />} />
      )}
    </FrameProvider>
  );
  return (
    <FlowContext value={flow}>
      <CommonScaffold appBar={appBar} {...keyboard}>
        <InnerPages />
      </CommonScaffold>
    </FlowContext>
  );
}
