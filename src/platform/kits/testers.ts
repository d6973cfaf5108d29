/** What a tester does to the simulated phone, on the local building's page for it. */
export type TesterAction =
  /** Holds it to a reader. */
  | { kind: 'reader'; outcome: 'opens' | 'refuses' | 'fails' }
  /** Brings a reader near, or takes it away: its signal is from 0 to 100. */
  | { kind: 'near'; reader: string; signal: number }
  | { kind: 'shake' }
  | { kind: 'switch'; radio: 'bluetooth' | 'location' | 'nfc'; isOn: boolean }
  /** Uses the switch at the wall of a room. */
  | { kind: 'wall'; room: string }
  /** Cuts the link to a room's controller, or lets the next attempt go wrong. */
  | { kind: 'link'; event: 'cut' | 'refuseConnection' | 'refuseWrite' | 'delayWrite' }
  /** Takes all cards and keys from the kits. */
  | { kind: 'empty' };

/** The channel between the page and the open application. */
export const testersChannel = 'dovra-testers';

/** Only a browser has such channels: elsewhere nobody acts. */
export const listenToTester = (listener: (action: TesterAction) => void) => {
  if (typeof BroadcastChannel === 'undefined') return () => undefined;
  const channel = new BroadcastChannel(testersChannel);
  channel.onmessage = ({ data }: MessageEvent<TesterAction>) => listener(data);
  return () => channel.close();
};

/** The channel on which the page hears what the kits and the readers do. */
export const testersNews = 'dovra-testers-news';

export const tellTester = (news: string) => {
  if (typeof BroadcastChannel === 'undefined') return;
  const channel = new BroadcastChannel(testersNews);
  channel.postMessage(news);
  channel.close();
};
