type Listener = (payload?: unknown) => void;

const listeners = new Map<string, Set<Listener>>();

const on = (event: string, listener: Listener) => {
  const eventListeners = listeners.get(event) ?? new Set();
  listeners.set(event, eventListeners.add(listener));
};
const removeListener = (event: string, listener: Listener) => {
  listeners.get(event)?.delete(listener);
};
const emit = (event: string, payload?: unknown) => {
  for (const listener of [...(listeners.get(event) ?? [])]) listener(payload);
};

export const appEventBus = { on, removeListener, emit };

const TASK_SUBMIT_SUCCESS = 'TaskSubmitSuccess';

/** Call it when the service has accepted a task. */
export const emitTaskSubmitSuccess = () => emit(TASK_SUBMIT_SUCCESS);

/** Returns the function that removes the listener. */
export function addTaskSubmitSuccessListener(listener: () => void) {
  on(TASK_SUBMIT_SUCCESS, listener);
  return () => removeListener(TASK_SUBMIT_SUCCESS, listener);
}
