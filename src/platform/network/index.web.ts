export const hasNetwork = async () => navigator.onLine;

export const watchNetwork = (onChange: (isOnline: boolean) => void) => {
  const tell = () => onChange(navigator.onLine);
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
};
