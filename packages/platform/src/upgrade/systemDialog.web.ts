export const confirmInSystemDialog = async (title: string, text: string, _agree: string) =>
  window.confirm(`${title}\n${text}`);
