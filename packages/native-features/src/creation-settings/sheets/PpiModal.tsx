import { type Ref, useState } from 'react';
import { overridable } from '../../components/overrides';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { ChoiceSheet } from './ChoiceSheet';

/** A height in pixels, or a text that is shown unchanged. */
type Resolution = number | string;

type PpiModalHandle<Value> = { show: (value?: Value) => void; hide: () => void };

type PpiModalProps<Value> = {
  ref?: Ref<PpiModalHandle<Value>>;
  options?: readonly Value[];
  title?: string;
  /** Text below the options. Empty: not shown. */
  tips?: string;
  defaultValue?: Value;
  onConfirm?: (value: Value) => void;
  /** Called if there is no `onConfirm`. */
  setDefaultData?: (value: Value) => void;
};

const RESOLUTIONS = [720, 1080];

/** Selects the resolution of a video. Pages also use it for other short lists of numbers or texts. */
export const PpiModal = overridable('PpiModal', DefaultPpiModal);

function DefaultPpiModal<Value extends Resolution = number>({
  ref,
  options = RESOLUTIONS as Value[],
  title = '视频清晰度',
  tips = '温馨提示：清晰度越高，生成时间越长',
  defaultValue,
  setDefaultData,
  onConfirm = setDefaultData,
}: PpiModalProps<Value>) {
  const [selected, setSelected] = useState<Resolution>(defaultValue ?? 1080);
  const [previousDefault, setPreviousDefault] = useState(defaultValue);
  if (defaultValue !== previousDefault) {
    setPreviousDefault(defaultValue);
    if (defaultValue !== undefined) setSelected(defaultValue);
  }
  const { sheet } = useForwardedSheet(ref, (value = defaultValue) => value !== undefined && setSelected(value));

  return (
    <ChoiceSheet<Resolution>
      ref={sheet}
      title={title}
      choices={options.map((value) => ({ label: typeof value === 'number' ? `${value}p` : String(value), value }))}
      selected={selected}
      onSelect={setSelected}
      dimsOthers
      note={tips}
      canConfirm={options.some((value) => value === selected)}
      onConfirm={() => onConfirm?.(selected as Value)}
    />
  );
}
