import { toFileUri } from '../files/localPath';
import { writeFile } from '../files/privateFiles.web';
import { phonePermissions } from '../phone/phone.web';
import type { Recorder } from './recorder.types';

/** Not every browser can record in the format of the phones. */
const getFormat = () =>
  MediaRecorder.isTypeSupported('audio/mp4')
    ? { mimeType: 'audio/mp4', extension: 'm4a' }
    : { mimeType: 'audio/webm', extension: 'webm' };

export const recorder: Recorder = {
  requestAccess: async () => phonePermissions.request('microphone') === 'granted',
  async start() {
    const { mimeType, extension } = getFormat();
    const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
    const recording = new MediaRecorder(microphone, { mimeType });
    const file = new Promise<Blob>((resolve) => {
      recording.ondataavailable = ({ data }) => resolve(data);
    });
    recording.start();
    const startedAt = Date.now();
    function stopRecording() {
      if (recording.state !== 'inactive') recording.stop();
      for (const track of microphone.getTracks()) track.stop();
    }
    return {
      getDuration: () => (Date.now() - startedAt) / 1000,
      async stop() {
        stopRecording();
        const path = `/cache/Audio/${Date.now()}.${extension}`;
        await writeFile(path, await file);
        return toFileUri(path);
      },
      discard: stopRecording,
    };
  },
};
