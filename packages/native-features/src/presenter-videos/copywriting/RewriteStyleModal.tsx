import { useQuery } from '@tanstack/react-query';
import type { Ref } from 'react';
import { useUserStore } from '../../account/userStore';
import type { NumberOrText } from '../../core/api/call';
import type { SheetHandle } from '../../core/config.types';
import { rpx } from '../../core/theme/rpx';
import { ChoiceSheet } from '../../creation-settings/sheets/ChoiceSheet';
import { getRandomScriptApi } from '../../voices/voiceApi';

export type RewriteStyle = { id: NumberOrText; name: string };

/** For when the service names none. */
const REWRITE_STYLES: readonly RewriteStyle[] = [
  { id: 1, name: '精简化' },
  { id: 2, name: '专业化' },
  { id: 3, name: '口语化' },
  { id: 4, name: '营销风格' },
  { id: 5, name: '情感化' },
];

type RewriteStyleModalProps = {
  ref: Ref<SheetHandle>;
  selectedStyle?: RewriteStyle;
  onSelect: (style: RewriteStyle) => void;
};

/** How a rewritten copy shall sound. */
export function RewriteStyleModal({ ref, selectedStyle, onSelect }: RewriteStyleModalProps) {
  const isSignedIn = useUserStore(({ userInfo }) => userInfo.ticket !== '');
  const { data: styles = [] } = useQuery({
    queryKey: ['rewriteStyles'],
    queryFn: async () => (await getRandomScriptApi()).rewrite,
    staleTime: Number.POSITIVE_INFINITY,
    // It would send guests to the login before they have asked for anything.
    enabled: isSignedIn,
  });
  return (
    <ChoiceSheet
      ref={ref}
      title="选择改写风格"
      quietsOthers
      contentContainerStyle={{ marginBottom: rpx(40) }}
      choices={(styles.length > 0 ? styles : REWRITE_STYLES).map((style) => ({ label: style.name, value: style }))}
      chosen={selectedStyle}
      onChoose={onSelect}
    />
  );
}
