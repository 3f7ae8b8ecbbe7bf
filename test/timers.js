/** Pending timers of the app, like the one that hides a toast, must not keep Jest from exiting. */
const { setTimeout } = globalThis;
globalThis.setTimeout = Object.assign((...args) => setTimeout(...args).unref(), setTimeout);
