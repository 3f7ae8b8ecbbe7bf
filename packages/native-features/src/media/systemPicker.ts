import { systemPicker as phone, type SystemPicker } from 'platform/src/systemPicker/systemPicker';
import { allowUpload } from '../transfer/uploadAllowlist';

function take<File extends { uri: string }>(file: File) {
  allowUpload(file.uri);
  return file;
}

/** The system's own windows for choosing. What comes out of them may be uploaded. */
export const systemPicker: SystemPicker = {
  pick: async (options) => (await phone.pick(options)).map(take),
  async takePhoto(options) {
    const photo = await phone.takePhoto(options);
    return photo && take(photo);
  },
  async pickSound() {
    const sound = await phone.pickSound();
    return sound && take(sound);
  },
};
