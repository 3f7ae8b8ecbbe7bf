import { useEffect } from 'react';
import { isOwn } from '../components/ownItems/useOwnItems';
import { usePickedItems } from '../components/ownItems/usePickedItems';
import { useVideoGenStore } from './useVideoGenStore';

const removePicked = () => usePickedItems.setState({}, true);

/**
 * Adds and selects the digital human and the voice that the user has picked on the list pages. `isReady`: the form's
 * lists have loaded.
 */
export function useApplyPicked(isReady: boolean) {
  const { voice, digitalHuman } = usePickedItems();
  useEffect(() => {
    if (!isReady) return;
    const { upsertVoice, selectVoice, upsertDigitalHuman, selectDigitalHuman } = useVideoGenStore.getState();
    if (voice) {
      const { name, url } = voice;
      const id = String(voice.id);
      upsertVoice({ id, title: name || `声音 ${id}`, url, type: isOwn(voice) ? 2 : 1, avatar: '', is_use: true });
      selectVoice(id);
    }
    if (digitalHuman) {
      const { id, name, avatar = '', image_url = '', source } = digitalHuman;
      upsertDigitalHuman({
        id,
        title: name || `数字人 ${id}`,
        name,
        avatar: avatar || image_url,
        avatar_url: avatar,
        image_url: image_url || avatar,
        image_urls: image_url ? [image_url] : [],
        type: isOwn(digitalHuman) ? 2 : 1,
        source,
        is_use: true,
      });
      selectDigitalHuman(id);
    }
    if (voice || digitalHuman) removePicked();
  }, [isReady, voice, digitalHuman]);
  // Otherwise the next form would select items that were picked for this one.
  useEffect(() => removePicked, []);
}
