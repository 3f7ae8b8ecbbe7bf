export const confirmInSystemDialog = async (title: string, text: string, _confirmText: string) =>
  window.confirm(`${title}\n${text}`);
