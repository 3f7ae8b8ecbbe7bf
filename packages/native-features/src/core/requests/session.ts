/** What requests need from the account, whose modules the core must not import. */
export type Session = {
  /** Empty when signed out. */
  getTicket: () => string;
  /** Identifies the user, also after another login. */
  getUserKey: () => unknown;
  /** The service's control flag. While it is on, some device ids are not sent. */
  isCloud: () => boolean;
  signOut: () => void;
  openLogin: () => void;
};

/** `account/accountSession` replaces the functions when it loads. */
export const session: Session = {
  getTicket: () => '',
  getUserKey: () => '',
  isCloud: () => false,
  signOut() {},
  openLogin() {},
};
