import { type Ref, useImperativeHandle, useRef } from 'react';
import type { SheetHandle } from '../../core/config.types';

type Handle<Args extends unknown[]> = { show: (...args: Args) => void; hide: () => void };

/** Forwards a component's `ref` to the sheet or dialog that it renders. `beforeShow` gets the arguments of `show`. */
export function useForwardedSheet<Args extends unknown[]>(
  ref?: Ref<Handle<Args>>,
  beforeShow?: (...args: Args) => void,
) {
  const sheet = useRef<SheetHandle>(null);
  const hide = () => sheet.current?.hide();
  useImperativeHandle(ref, () => ({
    show(...args) {
      beforeShow?.(...args);
      sheet.current?.show();
    },
    hide,
  }));
  return { sheet, hide };
}
