import '@/shell/home-files';
import '@/design/foundation/tokens.css';
import '@/shell/splash.css';
import { createRoot } from 'react-dom/client';
import { log } from '@/core/log';
import { App } from '@/shell/app';
import '@/shell/registrations';
import { start } from '@/shell/start';
import { findTrouble, StartFailure } from '@/shell/start-failure';
import { watchApp } from '@/shell/watch-app';

const root = createRoot(document.getElementById('root') as HTMLElement);

/** Until it has an answer, the document's own splash stays. */
async function open(): Promise<void> {
  try {
    root.render(<App first={await start()} />);
  } catch (error) {
    log.debug('start', error);
    root.render(<StartFailure trouble={await findTrouble(error)} onTryAgain={open} />);
  }
}

watchApp();
void open();
