import { useQuery } from '@tanstack/react-query';
import type { Ref } from 'react';
import { useUserStore } from '../../account/userStore';
import type { NumberOrText } from '../../core/api/call';
import type { SheetHandle } from '../../core/config.types';
import { rpx } from '../../core/theme/rpx';
import { ChoiceSheet } from '../../creation-settings/sheets/ChoiceSheet';
import { getRandomScriptApi } from '../../voices/voiceApi';

export type RewriteStyle = { id: NumberOrText; name: string };

/** Shown if the service returns none. */
const DEFAULT_STYLES: readonly RewriteStyle[] = [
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

export function RewriteStyleModal({ ref, selectedStyle, onSelect }: RewriteStyleModalProps) {
  const isSignedIn = useUserStore(({ userInfo }) => userInfo.ticket !== '');
  const { data: styles = [] } = useQuery({
    queryKey: ['rewriteStyles'],
    queryFn: async () => (await getRandomScriptApi()).rewrite,
    meta: { isPublic: true },
    staleTime: Number.POSITIVE_INFINITY,
    // The request would open the login page for a guest.
    enabled: isSignedIn,
  });
  return (
    <ChoiceSheet
      ref={ref}
      title="选择改写风格"
      dimsOthers
      contentContainerStyle={{ marginBottom: rpx(40) }}
      choices={(styles.length > 0 ? styles : DEFAULT_STYLES).map((style) => ({ label: style.name, value: style }))}
      selected={selectedStyle}
      onSelect={onSelect}
    />
  );
}
