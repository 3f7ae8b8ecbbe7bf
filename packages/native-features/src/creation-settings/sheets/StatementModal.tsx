import { type Ref, useState } from 'react';
import Svg, { Circle, Path } from 'react-native-svg';
import { overridable } from '../../components/overrides';
import type { SheetHandle } from '../../core/config.types';
import { ChoiceSheet } from './ChoiceSheet';
import { sheetRpx } from './sheetRpx';

type StatementModalProps = {
  ref?: Ref<SheetHandle>;
  tips?: readonly string[] | null;
  value?: string;
  setDefaultData: (statement: string) => void;
};

const STATEMENTS = [
  '不添加自主声明',
  '虚构演绎 仅供娱乐',
  '影视效果 请勿模仿',
  '影视效果 无不良引导 请勿模仿',
  '剧情演绎请勿模仿 请树立正确价值观',
];

const MegaphoneIcon = () => (
  <Svg width={sheetRpx(46)} height={sheetRpx(46)} viewBox="0 0 40 40">
    <Path
      d="M12 23.5 14.5 32a1.8 1.8 0 0 0 1.7 1.3h1.9a1.7 1.7 0 0 0 1.6-2.2L17.5 24M9 14.5h6.5L27 8.3a1.2 1.2 0 0 1 1.8 1v18.4a1.2 1.2 0 0 1-1.8 1l-11.5-5.2H9a2.5 2.5 0 0 1-2.5-2.5v-4A2.5 2.5 0 0 1 9 14.5z"
      fill="#1E1F24"
      stroke="#fff"
      strokeWidth={2.6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Circle cx={34} cy={18.5} r={1.9} fill="#fff" />
  </Svg>
);

/** Selects a declaration for the video, for example that its story is fictional. */
export const StatementModal = overridable('StatementModal', DefaultStatementModal);

function DefaultStatementModal({ ref, tips, value, setDefaultData }: StatementModalProps) {
  const statements = tips ?? STATEMENTS;
  const [selected, setSelected] = useState(value);
  // `tips` can change after the selection, and then lack the selected text.
  const statement = statements.find((text) => text === selected) ?? statements[0];
  return (
    <ChoiceSheet
      ref={ref}
      title="声明文案"
      icon={<MegaphoneIcon />}
      onOpen={() => setSelected(value ?? selected)}
      choices={statements.map((text) => ({ label: text, value: text }))}
      selected={statement}
      onSelect={setSelected}
      onConfirm={() => {
        if (statement !== undefined) setDefaultData(statement);
      }}
    />
  );
}
