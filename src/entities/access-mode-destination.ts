/** What the access sheet has opened for this customer, until sign-out. */
export const accessModeDestination = { lineAccessGranted: false, walletAccessGranted: false };
