import { systemPicker as platformPicker, type SystemPicker } from 'platform/src/systemPicker/systemPicker';
import { allowUpload } from '../transfer/uploadAllowlist';

function allowFile<File extends { uri: string }>(file: File) {
  allowUpload(file.uri);
  return file;
}

/** The system's own pickers. The app may upload the files that the user picks. */
export const systemPicker: SystemPicker = {
  pick: async (options) => (await platformPicker.pick(options)).map(allowFile),
  async takePhoto(options) {
    const photo = await platformPicker.takePhoto(options);
    return photo && allowFile(photo);
  },
  async pickAudio() {
    const audioFile = await platformPicker.pickAudio();
    return audioFile && allowFile(audioFile);
  },
};
