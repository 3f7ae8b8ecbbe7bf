/** The user does not let the app write into the phone's album. */
export class AlbumAccessDenied extends Error {
  readonly code = 'E_PHOTO_LIBRARY_AUTH_DENIED';
  constructor() {
    super('No permission to write into the album');
    this.name = 'AlbumAccessDenied';
  }
}
