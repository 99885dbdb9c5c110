import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import type { ItemDataCardCover } from '@/entities/cards';
import type { JsonMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';

interface Kind {
  numberPage: '/PassSelectContactPagePath' | '/BuyDataSelectContactPagePath' | '/TopUpSelectContactPagePath';
  /** The entity type of customers without a line: they begin at the number, with a destination in the body. */
  withoutLine?: string;
  picked?: { event: string; title: string };
  leavesOutBlankName?: boolean;
}

const KINDS = {
  pass: {
    numberPage: '/PassSelectContactPagePath',
    withoutLine: 'BUY_PASS_OTT',
    picked: { event: 'Contact Number Selected', title: 'Buy pass another number' },
  },
  dataPackage: {
    numberPage: '/BuyDataSelectContactPagePath',
    picked: { event: 'Data Package Receiver Selected', title: 'Buy data package' },
    leavesOutBlankName: true,
  },
  topUp: { numberPage: '/TopUpSelectContactPagePath', withoutLine: 'TOP_UP_OTT' },
} satisfies Record<string, Kind>;

export const trackReceiver = (event: string, title: string, number: string): void =>
  track(event, { organism_title: title, organism_type: 'org_list_contact', receiver_id: number });

/** Whom a pass, a data package or a top-up is for. All that follows is the server's. */
export class PurchaseFlow {
  readonly #kind: Kind;
  readonly dataPageParams: JsonMap;
  /** Where the chosen card leads. */
  #destination?: DestinationModel;

  constructor(kind: keyof typeof KINDS, { body = {}, entityType }: ArgumentsDataScreen) {
    this.#kind = KINDS[kind];
    this.dataPageParams = body;
    if (entityType && entityType === this.#kind.withoutLine) {
      this.#destination = DestinationModel.safeParse(body.destinationModel).data;
    }
  }

  get actionType(): string | undefined {
    const { actionType } = this.dataPageParams;
    return typeof actionType === 'string' ? actionType : undefined;
  }

  contactSelected = ({ contactMode, destinationModel }: ItemDataCardCover): void => {
    this.#destination = destinationModel;
    if (contactMode === 'ANOTHER_NUMBER') navigate(this.#kind.numberPage);
    else if (contactMode === 'MY_NUMBER' && destinationModel) openDestination(destinationModel);
  };

  numberPicked(number: string): void {
    const { picked } = this.#kind;
    if (picked) trackReceiver(picked.event, picked.title, number);
  }

  /** Goes on with a number that the server has accepted. */
  numberAccepted(otherMsisdn: string, username: string): void {
    const destination = this.#destination;
    if (!destination?.body) return;
    const name = this.#kind.leavesOutBlankName && isBlank(username) ? {} : { username };
    openDestination({ ...destination, body: { ...destination.body, otherMsisdn, ...name } });
  }
}
