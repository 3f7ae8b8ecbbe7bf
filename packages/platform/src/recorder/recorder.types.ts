export type Recorder = {
  /** Requests access to the microphone. Resolves to false if the user denies it. */
  requestAccess: () => Promise<boolean>;
  /** Resolves once the recording has started. */
  start: () => Promise<Recording>;
};

export type Recording = {
  /** Recorded seconds. They don't increase while a phone call interrupts the recording. */
  getDuration: () => number;
  /**
   * Resolves to the URI of the file, a `.wav` file on an iPhone and `.m4a` on Android. After an error the recording
   * continues: call `stop` again, or `discard`.
   */
  stop: () => Promise<string>;
  /** Stops the recording without saving it. */
  discard: () => void;
};
