const PICTURE_ID = 'splash';
const FADE_MS = 200;

/** The browser build shows its splash picture from the page itself, above the app (public/index.html). */
export const splash = {
  preventAutoHideAsync: async () => document.getElementById(PICTURE_ID) !== null,
  async hideAsync() {
    const picture = document.getElementById(PICTURE_ID);
    if (!picture) return false;
    picture.style.opacity = '0';
    picture.style.pointerEvents = 'none';
    setTimeout(() => picture.remove(), FADE_MS);
    return true;
  },
};
