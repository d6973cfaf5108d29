/*
 * Lays out the notice and status components with fixed props, each group inside its own named
 * Case. The page holds no state and makes no requests itself, so what appears depends on the
 * literals here and on the components. The four pills run one component through different inputs:
 * three pass a tag, one of these also asks for fill, and the last gives a colour instead of a tag.
 */
import { View } from 'react-native';
import { InfoAlertBox } from '~/components/InfoAlertBox';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvStatus } from '~/components/PvStatus';
import { PvStatusBanner } from '~/components/PvStatusBanner';
import { PvWarning } from '~/components/PvWarning';
import { Skeleton } from '~/components/Skeleton';
import { Case } from './Case';

export const Status = () => (
  <>
    <Case name="offline banner">
      <View style={{ height: 40 }}>
        <PvStatusBanner />
      </View>
    </Case>
    <Case name="error box">
      <PvErrorBox text="The building could not be reached. Try again in a moment, or ask at the reception desk." />
    </Case>
    <Case name="warning">
      <PvWarning text="Your badge expires tomorrow. Renew it at the desk." linkText="Renew it" onPress={() => {}} />
    </Case>
    <Case name="information">
      <InfoAlertBox title="Summer hours" text="The restaurant closes at two o'clock in August." />
    </Case>
    <Case name="status pills">
      <View style={{ gap: 8 }}>
        <PvStatus text="PAID" tag="paid" />
        <PvStatus text="REFUSED" tag="TRANSAC_REFUSED" fill />
        <PvStatus text="DUE" tag="due" />
        <PvStatus text="IN USE" color="#9067F1" />
      </View>
    </Case>
    <Case name="skeleton">
      <Skeleton style={{ width: 200 }} />
    </Case>
  </>
);
