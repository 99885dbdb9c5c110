import { getAccountInfo } from '@/api/customer-record';
import { post } from '@/api/post';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { ActionScreen } from '@/entities/actions';
import { isMap, type JsonMap } from '@/entities/codecs';
import { GENDERS, type GenderType, type SelfSubscriptionEntity } from '@/entities/customer-record';

export type AliasType = 'ADDRESS' | 'PHONE';

/** Entries of a list stand here by their id. */
type Identity = {
  gender?: GenderType;
  nationality?: string;
  countryOfResidence?: string;
  identificationDocType?: string;
  identificationDocNum?: string;
};

const REQUIRED = [
  'nationality',
  'countryOfResidence',
  'identificationDocType',
  'identificationDocNum',
] as const;
export type RequiredField = (typeof REQUIRED)[number];

type State = {
  /** What registers the alias, as the server has described it. */
  actionScreen?: ActionScreen;
  account?: SelfSubscriptionEntity;
  /** Why the form isn't there. */
  failure?: AppException;
  aliasType?: AliasType;
  /** What the customer has entered for a payment address. */
  entered: Identity;
  /** "Next" has been pressed: from then on, what is missing is marked. */
  isChecked: boolean;
};

/** The registration of an alias: the customer's number, or a payment address. */
export class ServicePiBloc extends Cubit<State> {
  constructor(private readonly body?: JsonMap) {
    super({ entered: {}, isChecked: false });
  }

  /** Asks for whatever isn't there yet. */
  load = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    this.emit({ failure: undefined });
    const [action, account] = await Promise.all([
      this.state.actionScreen ? undefined : post(ActionScreen, '/screens/data', this.body),
      this.state.account ? undefined : getAccountInfo(),
    ]);
    if (action?.isOk()) this.emit({ actionScreen: action.value });
    if (account?.isOk()) this.emit({ account: account.value });
    const failed = [action, account].find((answer) => answer?.isErr());
    if (isNewest() && failed?.isErr()) this.emit({ failure: failed.error });
  };

  selectItem = (aliasType: AliasType): void => this.emit({ aliasType });

  enter = (changes: Identity): void => this.emit({ entered: { ...this.state.entered, ...changes } });

  /** What the form shows. The number is registered with the papers on file; an address begins with two of their fields. */
  get identity(): Identity {
    const { account, aliasType, entered } = this.state;
    if (!account) return {};
    const { identity, address, document } = account.customerDetail;
    if (aliasType !== 'PHONE') {
      const known = account.customerSupportedDocument.find(({ id }) => id === document.type);
      return { gender: identity.gender, identificationDocType: known?.id, ...entered };
    }
    return {
      gender: identity.gender ?? 'defaultGender',
      nationality: identity.nationality ?? '',
      countryOfResidence: address.country ?? '',
      identificationDocType: document.type ?? '',
      identificationDocNum: document.number ?? '',
    };
  }

  /** The server's action with the form in its `request`, beside all that the server has put there. */
  get action(): ActionScreen {
    const { actionScreen, account, aliasType, entered } = this.state;
    const { gender, ...fields } = this.identity;
    // The server takes a document's type by its label where the customer has chosen it.
    if (aliasType === 'ADDRESS' && entered.identificationDocType) {
      const chosen = account?.customerSupportedDocument.find(
        ({ id }) => id === entered.identificationDocType,
      );
      fields.identificationDocType = chosen?.description ?? '';
    }
    const filled = Object.entries({ aliasType, genre: gender && GENDERS[gender], ...fields });
    const given = actionScreen?.body?.request;
    const request = {
      ...(isMap(given) && given),
      ...Object.fromEntries(filled.filter(([, value]) => value !== undefined)),
    };
    return { ...actionScreen, body: { ...actionScreen?.body, request } };
  }

  /** What a payment address still needs. */
  get missing(): RequiredField[] {
    if (this.state.aliasType !== 'ADDRESS') return [];
    const request = this.action.body?.request as Identity;
    return REQUIRED.filter((field) => isBlank(request[field]));
  }

  check = (): void => this.emit({ isChecked: true });
}
