import { type Ref, useImperativeHandle, useRef } from 'react';
import { PvActionSheet, type PvActionSheetHandle, type PvActionSheetProps, type SheetItem } from './PvActionSheet';

interface DovraActionSheetProps extends Pick<PvActionSheetProps, 'destructiveButtonIndex'> {
  ref?: Ref<{ showSelector(): void }>;
  /** Empty entries are left out, so that a list can say what depends on a right in place. */
  actions?: (SheetItem | false | null | undefined)[];
  title?: string;
}

/** The list of actions to take for a screen; it is drawn by `PvActionSheet`. */
export const DovraActionSheet = ({ ref, actions = [], title, destructiveButtonIndex }: DovraActionSheetProps) => {
  const sheet = useRef<PvActionSheetHandle>(null);
  useImperativeHandle(ref, () => ({ showSelector: () => sheet.current?.show() }));
  return (
    <PvActionSheet
      ref={sheet}
      header={title}
      items={actions.filter((action) => action !== false && action != null)}
      destructiveButtonIndex={destructiveButtonIndex}
    />
  );
};
