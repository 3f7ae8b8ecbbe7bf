import { toFileAddress } from '../files/localPath';
import { writeFile } from '../files/privateFiles.web';
import { phonePermissions } from '../phone/phone.web';
import type { Recorder } from './recorder.types';

const MIME_TYPE = 'audio/mp4';

export const recorder: Recorder = {
  requestAccess: async () => phonePermissions.request('microphone') === 'granted',
  async start() {
    const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
    const recording = new MediaRecorder(microphone, { mimeType: MIME_TYPE });
    const recorded = new Promise<Blob>((resolve) => {
      recording.ondataavailable = ({ data }) => resolve(data);
    });
    recording.start();
    return {
      async stop() {
        if (recording.state !== 'inactive') recording.stop();
        const path = `/cache/recordings/${Date.now()}.m4a`;
        await writeFile(path, await recorded);
        for (const track of microphone.getTracks()) track.stop();
        return toFileAddress(path);
      },
    };
  },
};
