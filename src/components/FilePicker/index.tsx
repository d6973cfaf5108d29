import { useEffect, useRef, useState } from 'react';
import { requestDevicePermission } from '~/platform/permissions';
import type { PickedFile } from '~/server/attachments';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';
import { PvActionSheet, type PvActionSheetHandle } from '../PvActionSheet';
import { type MediaRequest, pickMedia } from './pickMedia';

interface PickOptions extends Partial<MediaRequest> {
  /** Offers to delete the photo that there is. */
  showRemovePhoto?: boolean;
}
interface Removal {
  removeAvatar: true;
}
type Picked = PickedFile | PickedFile[] | Removal;

interface RunningPick extends MediaRequest {
  showRemovePhoto: boolean;
  resolve(picked: Picked | Promise<Picked>): void;
  reject(error: Error): void;
}

type Pick = (options: PickOptions) => Promise<Picked>;

/** Of the mounted pickers; the last one serves. */
const picks: Pick[] = [];

const askForPhotos = async () => {
  await requestDevicePermission('photoLibrary');
  await requestDevicePermission('camera');
};

const cancel = (pick?: RunningPick) => pick?.reject(new Error('USER_CANCELLED_IMAGE_SELECTION'));

/** Draws the sheet that `FilePicker.showPicker` opens. Every screen has one in its chrome. */
export const FilePicker = () => {
  const [pick, setPick] = useState<RunningPick>();
  const latest = useRef(pick);
  latest.current = pick;
  const sheet = useRef<PvActionSheetHandle>(null);

  useEffect(() => {
    let isRunning = false;
    const begin: Pick = async ({ multiple = false, mediaType = 'any', showRemovePhoto = false }) => {
      if (isRunning) throw new Error('PICKER_ALREADY_RUNNING');
      isRunning = true;
      try {
        if (IS_IOS) await askForPhotos();
        return await new Promise<Picked>((resolve, reject) =>
          setPick({ multiple, mediaType, showRemovePhoto, resolve, reject }),
        );
      } finally {
        isRunning = false;
      }
    };
    picks.push(begin);
    return () => {
      picks.splice(picks.indexOf(begin), 1);
      cancel(latest.current);
    };
  }, []);
  useEffect(() => {
    if (pick) sheet.current?.show();
  }, [pick]);

  const items = pick
    ? [
        { label: t('TAKE_PHOTO'), action: () => pick.resolve(pickMedia('camera', pick)) },
        { label: t('CHOOSE_LIBRARY'), action: () => pick.resolve(pickMedia('library', pick)) },
        ...(pick.showRemovePhoto ? [{ label: t('DELETE'), action: () => pick.resolve({ removeAvatar: true }) }] : []),
      ]
    : [];
  return <PvActionSheet ref={sheet} items={items} onCancel={() => cancel(pick)} />;
};

/**
 * Lets the user take or choose photos and films: one file, or a list when `multiple` ones come from the library. Give a
 * failure to `PvFilePickerErrorManagement`.
 */
function showPicker(options: PickOptions & { showRemovePhoto: boolean }): Promise<PickedFile | Removal>;
function showPicker(options?: PickOptions): Promise<PickedFile | PickedFile[]>;
function showPicker(options: PickOptions = {}): Promise<Picked> {
  const pick = picks.at(-1);
  if (!pick) throw new Error('FILE_PICKER_NOT_INITIALIZED');
  return pick(options);
}
FilePicker.showPicker = showPicker;
