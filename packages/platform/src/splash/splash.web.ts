const ELEMENT_ID = 'splash';

/** The splash screen is an element above the app, in public/index.html. */
export const splash = {
  preventAutoHideAsync: async () => document.getElementById(ELEMENT_ID) !== null,
  async hideAsync() {
    const element = document.getElementById(ELEMENT_ID);
    if (!element) return false;
    element.remove();
    return true;
  },
};
