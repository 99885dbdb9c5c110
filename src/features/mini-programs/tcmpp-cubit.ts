import { onCustomerChanged, session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { type AppException, RemoteException } from '@/core/failures';
import { bridge } from './bridge';
import { Container } from './container';
import { programOf, type TcmppParams } from './launch';

type TcmppState = {
  miniAppStatus: 'init' | 'loading' | 'success' | 'error';
  failure?: AppException;
  /** Counts the launches: a page shows the program of its own launch, and no later one. */
  launch: number;
};

/** The one program that runs. It outlives its page, until it is closed, another starts or the customer signs out. */
class TcmppCubit extends Cubit<TcmppState> {
  container?: Container;
  #token = session.token;

  /** A program that already runs from that address goes on where it was. */
  startMiniAppWithId(params: TcmppParams) {
    const program = programOf(params);
    const launch = this.state.launch + 1;
    const goesOn = program && program.url === this.container?.program.url;
    if (goesOn && !params.miniAppParams?.isForceUpdate) return this.emit({ launch });

    this.closeCurrentMiniApp();
    if (!program) return this.emit({ launch, miniAppStatus: 'error' });
    if (!navigator.onLine) {
      return this.emit({ launch, miniAppStatus: 'error', failure: new RemoteException('network') });
    }
    const isCurrent = this.beginRequest();
    const isShown = () => this.container?.isShown ?? false;
    this.container = new Container(program, bridge({ onClose: this.closeCurrentMiniApp, isShown }));
    this.emit({ launch, miniAppStatus: 'loading' });
    this.container.started.then(
      () => isCurrent() && this.emit({ miniAppStatus: 'success' }),
      () => isCurrent() && this.#end('error'),
    );
  }

  /** A guest who signs in, as a payment asks them to, keeps the program with their basket. */
  followCustomer = (): void => {
    if (this.#token && this.#token !== session.token) this.closeCurrentMiniApp();
    this.#token = session.token;
  };

  closeCurrentMiniApp = (): void => this.#end('init');

  #end(miniAppStatus: 'init' | 'error'): void {
    this.dropRequest();
    this.container?.close();
    this.container = undefined;
    this.emit({ miniAppStatus, failure: undefined });
  }
}

export const tcmppCubit = new TcmppCubit({ miniAppStatus: 'init', launch: 0 });

onCustomerChanged(tcmppCubit.followCustomer);
