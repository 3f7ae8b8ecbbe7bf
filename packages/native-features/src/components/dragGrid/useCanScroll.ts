import { useEffect, useState } from 'react';
import { appEventBus } from '../../core/appEvents';

/** False while a tile is dragged, so that the page does not scroll along. */
export function useCanScroll() {
  const [canScroll, setCanScroll] = useState(true);
  useEffect(() => {
    const disable = () => setCanScroll(false);
    const enable = () => setCanScroll(true);
    appEventBus.on('ImageDragStart', disable);
    appEventBus.on('ImageDragEnd', enable);
    return () => {
      appEventBus.removeListener('ImageDragStart', disable);
      appEventBus.removeListener('ImageDragEnd', enable);
    };
  }, []);
  return canScroll;
}
