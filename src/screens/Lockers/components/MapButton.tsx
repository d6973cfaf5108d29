import { PvImageTouchable } from '~/components/PvImageTouchable';
import { pushScreen } from '~/navigation/operations';
import { wx } from '~/theme';
import { t } from '~/translations';

interface MapButtonProps {
  /** The ground floor is 0; where no floor is known, there is nothing to show. */
  floor?: number | null;
  testID?: string;
}

/** Leads to the plan of a locker's floor. */
export const MapButton = ({ floor, testID }: MapButtonProps) =>
  typeof floor === 'number' ? (
    <PvImageTouchable
      name="map"
      size={wx(28)}
      aria-label={t('FLOOR_PLAN')}
      testID={testID}
      onPress={() => void pushScreen({ screen: 'vecosApi.map', passProps: { floor } })}
    />
  ) : null;
