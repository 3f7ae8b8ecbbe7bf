import { getPopConfigApi } from 'native-features/src/core/api/systemApi';
import { useEffect } from 'react';
import { useActivityPopupStore } from './useActivityPopupStore';

const POPUP_DELAY_MS = 500;

/** Shows the service's activity popup once the home has loaded its configuration. */
export function useHomeSharedLogic(isHomeLoaded: boolean) {
  useEffect(() => {
    if (!isHomeLoaded) return;
    const controller = new AbortController();
    let timer: ReturnType<typeof setTimeout>;
    void getPopConfigApi().then((config) => {
      if (controller.signal.aborted || !config?.pop_img_url) return;
      timer = setTimeout(() => useActivityPopupStore.getState().show(config), POPUP_DELAY_MS);
    });
    return () => {
      controller.abort();
      clearTimeout(timer);
    };
  }, [isHomeLoaded]);
}
