export type Recorder = {
  /** Asks for the microphone and tells whether the app may use it. */
  requestAccess: () => Promise<boolean>;
  /** Resolves once the recording runs. */
  start: () => Promise<Recording>;
};

export type Recording = {
  /**
   * Ends the recording and returns the file's address, whose ending says what it is: ".wav" on an iPhone, ".m4a" on
   * other phones. When it fails, the recording goes on: stop again, or discard it.
   */
  stop: () => Promise<string>;
  /** Turns the microphone off and keeps nothing. */
  discard: () => void;
};
