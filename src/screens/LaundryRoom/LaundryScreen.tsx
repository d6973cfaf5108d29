import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { usePublication, useRawCollection } from '~/server/meteor';
import { gStyles } from '~/theme';
import { NoMachines } from './components/NoMachines';
import { LaundryList } from './LaundryList';
import { loadCentrals } from './laundryService';
import { useLaundryRatings } from './useLaundryRatings';

/** The building's washing machines, by the central that runs them. */
const LaundryScreen = () => {
  const condoId = useCondo().id ?? '';
  const centrals = useLoadable(() => loadCentrals(condoId), [condoId]);
  const publication = usePublication('getLaundrySetting');
  const settings = useRawCollection('laundryRoomSettings');
  const infos = useRawCollection('laundryRoomInfo');
  const { ratings, addRatings } = useLaundryRatings(condoId);
  const [currentTab, setCurrentTab] = useState(0);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={[centrals, publication]} isEmpty={([serials]) => serials.length === 0} empty={<NoMachines />}>
        {([serials]) => (
          <PvScrollableTabBarView key={condoId} onChangeTab={({ i }) => setCurrentTab(i)}>
            {serials.map((serial, position) => (
              <LaundryList
                key={serial}
                tabLabel={infos[serial]?.name ?? ''}
                condoId={condoId}
                serial={serial}
                settings={settings[serial]}
                isActive={serials.length === 1 || position === currentTab}
                ratings={ratings}
                onRateModal={addRatings}
              />
            ))}
          </PvScrollableTabBarView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default LaundryScreen;
