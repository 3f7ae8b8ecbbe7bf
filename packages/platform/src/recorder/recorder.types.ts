export type Recorder = {
  /** Asks for the microphone and tells whether the app may use it. */
  requestAccess: () => Promise<boolean>;
  /** Resolves once the recording runs. */
  start: () => Promise<Recording>;
};

export type Recording = {
  /** Ends the recording and returns the file's address, which ends in ".wav" on an iPhone and in ".m4a" elsewhere. */
  stop: () => Promise<string>;
};
