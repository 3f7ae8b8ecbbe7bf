/** What the app does a little later, like taking a message away, must not hold up the end of the tests. */
const { setTimeout } = globalThis;
globalThis.setTimeout = Object.assign((...args) => setTimeout(...args).unref(), setTimeout);
