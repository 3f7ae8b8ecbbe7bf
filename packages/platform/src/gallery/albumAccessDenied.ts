export class AlbumAccessDenied extends Error {
  readonly code = 'E_PHOTO_LIBRARY_AUTH_DENIED';
  constructor() {
    super('The user does not allow the app to save to the album');
    this.name = 'AlbumAccessDenied';
  }
}
