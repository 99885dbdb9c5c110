import { getUserInf } from '@/api/account';
import { session } from '@/api/session';
import { grantedAccess } from '@/app-state/access';
import { contacts } from '@/app-state/contacts';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { stringToMap } from '@/entities/codecs';
import { pickContacts, showsAddressBook } from '@/platform/contacts';
import { PinPadPage } from '@/templates/pin-pad/pin-pad-page';
import { tellOfWallet } from '@/templates/tell-of-wallet';
import { guardedAnswers } from './guarded-answers';
import type { Host, HostSceneProps } from './runner/host';
import type { Opening } from './service-descriptor';

/** What the app lends to one run of a service. */
export const hostOf = (opening: Opening, close: () => void): Host => ({
  ...opening,
  ...guardedAnswers(),
  baseUrl: `${settings.baseUrlDevoze}/devoze`,
  // `server/picture-upload.ts`
  uploadUrl: '/upload/picture',
  onExit() {
    close();
    // The answer that unlocked the wallet may have got lost, and the engine doesn't do that again.
    const mayUnlock = 'reference' in opening.service && opening.service.reference === 'unlock-account';
    if (mayUnlock && !grantedAccess.walletUnlocked) void tellOfWallet();
  },
  getAuthHeaders: () => ({ Authorization: `Bearer ${session.token}` }),
  // The session ends only when the backend itself says so.
  onUnauthorized: getUserInf,
  onReceiveTags,
  hostScenes: { pinpad: PinPadScene },
  readContacts,
});

function onReceiveTags({ analytic, analytics_params = '' }: Record<string, string>): void {
  if (isBlank(analytic)) return;
  if (analytic === 'self-deblocage') {
    grantedAccess.walletUnlocked = true;
    void tellOfWallet();
  }
  track(analytic, stringToMap(analytics_params));
}

function PinPadScene({ scene: { data }, completion }: HostSceneProps) {
  const name = data?.type === 'pinpad' ? data.pinpad.name : '';
  return (
    // The keypad speaks the app's language, not the service's.
    <div lang={document.documentElement.lang} dir={document.dir} style={{ display: 'contents' }}>
      <PinPadPage
        isWidget
        activeLocalAuth
        pinPadCallback={({ em, secret }) => void completion('next', { [name]: { em, pos: secret } })}
      />
    </div>
  );
}

/** The phone's own picker where it has one; elsewhere those that were imported, or can be now. */
async function readContacts(): ReturnType<Host['readContacts']> {
  if (showsAddressBook())
    return { contacts: (await pickContacts().catch(() => undefined)) ?? [], isChoice: true };
  if (!contacts.state.listContact.length) await contacts.pick();
  return { contacts: contacts.state.listContact, isChoice: false };
}
