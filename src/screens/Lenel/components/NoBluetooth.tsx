import { PvEmptyData, type PvEmptyDataProps } from '~/components/PvEmptyData';
import { describeMissingPermission, type MissingPermission } from '../../AccessControl';

interface Props extends Pick<PvEmptyDataProps, 'buttonText' | 'onPress'> {
  missing?: MissingPermission;
}

/** Without Bluetooth no reader is found, nor on Android without what the user has to allow. */
export const NoBluetooth = ({ missing, ...button }: Props) => {
  const { title, text } = describeMissingPermission(missing);
  return <PvEmptyData imageName="ble_no_connection" title={title} subtitle={text} {...button} />;
};
