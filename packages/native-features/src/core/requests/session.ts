/** What requests need of the account, which stands above the core. */
export type Session = {
  /** Empty when signed out. */
  getTicket: () => string;
  /** The service's control flag: some device ids stay unsent while it is on. */
  isCloud: () => boolean;
  signOut: () => void;
  openLogin: () => void;
};

/** The account fills it in as soon as it is loaded. Until then nobody is signed in. */
export const session: Session = { getTicket: () => '', isCloud: () => false, signOut() {}, openLogin() {} };
