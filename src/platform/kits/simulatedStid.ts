import { openMemory } from './simulatedMemory';
import type { AndroidStidCalls, IosStidCalls } from './stid';
import { type AccessCredential, type StidEvent, StidEventStatus, StidEventStatusNew } from './stidEvents';
import { listenToTester } from './testers';

type Tell = (event: StidEvent) => void;

const startTime = 300;
const openingTime = 1000;

const memory = openMemory<AccessCredential[]>('stid', []);
const revokeVCards = () => memory.write([]);

/** Gets a card from the maker's server, and gives the key of the outcome. */
const download = async (uuid: string, serverName: string) => {
  try {
    const response = await fetch(`${serverName}/cards/${encodeURIComponent(uuid)}`);
    if (response.status === 410) return 'STID_DL_LINK_EXPIRED';
    if (!response.ok) return 'STID_DL_BAD_UUID';
    const card: AccessCredential = await response.json();
    const others = (await memory.read()).filter(({ pid }) => pid !== card.pid);
    await memory.write([...others, card]);
    return 'STID_DL_SUCCESS';
  } catch {
    return 'STID_DL_SERVER_SIDE_ERROR';
  }
};

/** What both systems have: a start, and the tester's readers, which the phone meets while it scans. */
const openPhone = (
  tell: Tell,
  status: Record<'INIT_END' | 'UPDATE_V_LIST' | 'AUTH_DETECTED' | 'AUTH_COMPLETE', number>,
) => {
  let isScanning = false;
  /** Readers find the phone by either. */
  const isOn = { bluetooth: true, nfc: true };
  const detect = (statusMessage: string) => tell({ status: status.AUTH_DETECTED, data: { statusMessage } });
  const complete = (statusCode: number) => tell({ status: status.AUTH_COMPLETE, data: { statusCode } });
  const tellCards = async () => tell({ status: status.UPDATE_V_LIST, data: { cards: await memory.read() } });
  listenToTester(async (action) => {
    if (action.kind === 'empty') await revokeVCards().then(tellCards);
    if (action.kind === 'switch') Object.assign(isOn, { [action.radio]: action.isOn });
    if (action.kind !== 'reader' || !isScanning || !(isOn.bluetooth || isOn.nfc)) return;
    if ((await memory.read()).length === 0) return detect('STID_LIST_EMPTY');
    if (action.outcome === 'fails') return detect('STID_BAD_FRAME_COUNTER');
    detect('STID_SUCCESSFUL');
    setTimeout(() => complete(action.outcome === 'opens' ? 0 : 5), openingTime);
  });
  return {
    tellCards,
    initSTiDBridge: () => void setTimeout(() => tell({ status: status.INIT_END }), startTime),
    scan(isOn: boolean) {
      isScanning = isOn;
    },
  };
};

export const simulateAndroidStid = (tell: Tell): AndroidStidCalls => {
  const { initSTiDBridge, scan, tellCards } = openPhone(tell, StidEventStatus);
  return {
    initSTiDBridge,
    refreshList: tellCards,
    forceListRefresh: tellCards,
    startScan: () => scan(true),
    stopScan: () => scan(false),
    async downloadVcard(uuid, serverName) {
      tell({ status: StidEventStatus.DOWNLOAD_VCARD_START });
      const statusMessage = await download(uuid, serverName);
      tell({ status: StidEventStatus.DOWNLOAD_VCARD_END, data: { statusMessage } });
    },
    buttonRemotePress: () => undefined,
    revokeVCards,
  };
};

export const simulateIosStid = (tell: Tell): IosStidCalls => {
  const { initSTiDBridge, scan, tellCards } = openPhone(tell, StidEventStatusNew);
  return {
    initSTiDBridge,
    startScan: async () => scan(true),
    vCards: memory.read,
    async downloadVcard(uuid, serverName) {
      const outcome = await download(uuid, serverName);
      if (outcome !== 'STID_DL_SUCCESS') return { errorMessage: outcome };
      await tellCards();
      return {};
    },
    revokeVCards: () => revokeVCards().then(tellCards),
  };
};
