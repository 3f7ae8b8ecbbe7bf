import { type Ref, useState } from 'react';
import { overridable } from '../../components/overrides';
import { useForwardedSheet } from '../../components/sheets/useForwardedSheet';
import { ChoiceSheet } from './ChoiceSheet';

/** A height in pixels, or a text that is shown as it is. */
type Resolution = number | string;

type PpiModalHandle<Value> = { show: (value?: Value) => void; hide: () => void };

type PpiModalProps<Value> = {
  ref?: Ref<PpiModalHandle<Value>>;
  options?: readonly Value[];
  title?: string;
  /** Empty: no hint. */
  tips?: string;
  defaultValue?: Value;
  onConfirm?: (value: Value) => void;
  /** The same as `onConfirm`. */
  setDefaultData?: (value: Value) => void;
};

const RESOLUTIONS = [720, 1080];

/** How sharp the finished video is. Pages also use it for other short lists of numbers and texts. */
export const PpiModal = overridable('PpiModal', UsualPpiModal);

function UsualPpiModal<Value extends Resolution = number>({
  ref,
  options = RESOLUTIONS as Value[],
  title = '视频清晰度',
  tips = '温馨提示：清晰度越高，生成时间越长',
  defaultValue,
  setDefaultData,
  onConfirm = setDefaultData,
}: PpiModalProps<Value>) {
  const [chosen, setChosen] = useState<Resolution>(defaultValue ?? 1080);
  const [followed, setFollowed] = useState(defaultValue);
  if (defaultValue !== followed) {
    setFollowed(defaultValue);
    if (defaultValue !== undefined) setChosen(defaultValue);
  }
  const { sheet } = useForwardedSheet(ref, (value = defaultValue) => value !== undefined && setChosen(value));

  return (
    <ChoiceSheet<Resolution>
      ref={sheet}
      title={title}
      choices={options.map((value) => ({ label: typeof value === 'number' ? `${value}p` : String(value), value }))}
      chosen={chosen}
      onChoose={setChosen}
      quietsOthers
      note={tips}
      canConfirm={options.some((value) => value === chosen)}
      onConfirm={() => onConfirm?.(chosen as Value)}
    />
  );
}
