const PICTURE_ID = 'splash';

/** The browser build shows its splash picture from the page itself, above the app (public/index.html). */
export const splash = {
  preventAutoHideAsync: async () => document.getElementById(PICTURE_ID) !== null,
  async hideAsync() {
    const picture = document.getElementById(PICTURE_ID);
    if (!picture) return false;
    picture.remove();
    return true;
  },
};
