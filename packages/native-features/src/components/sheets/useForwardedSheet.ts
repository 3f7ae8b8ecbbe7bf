import { type Ref, useImperativeHandle, useRef } from 'react';
import type { SheetHandle } from '../../core/config.types';

type Handle<Given extends unknown[]> = { show: (...given: Given) => void; hide: () => void };

/**
 * For a component that draws a sheet or dialog and is opened and closed like one. What `show` is given goes to
 * `beforeShow`.
 */
export function useForwardedSheet<Given extends unknown[]>(
  ref?: Ref<Handle<Given>>,
  beforeShow?: (...given: Given) => void,
) {
  const sheet = useRef<SheetHandle>(null);
  const hide = () => sheet.current?.hide();
  useImperativeHandle(ref, () => ({
    show(...given) {
      beforeShow?.(...given);
      sheet.current?.show();
    },
    hide,
  }));
  return { sheet, hide };
}
