import { useEffect, useState } from 'react';
import { appEventBus } from '../../core/appEvents';

/** False while a tile is dragged: the finger moves that and not the page. */
export function useCanScroll() {
  const [canScroll, setCanScroll] = useState(true);
  useEffect(() => {
    const stop = () => setCanScroll(false);
    const goOn = () => setCanScroll(true);
    appEventBus.on('ImageDragStart', stop);
    appEventBus.on('ImageDragEnd', goOn);
    return () => {
      appEventBus.removeListener('ImageDragStart', stop);
      appEventBus.removeListener('ImageDragEnd', goOn);
    };
  }, []);
  return canScroll;
}
