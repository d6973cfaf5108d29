import { AlertHandle } from '~/components/AlertHandle';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { type CondoId, useCondo } from '~/core/buildings';
import { pushScreen, showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { ClassesTab } from './components/ClassesTab';
import { PlanningTab } from './components/PlanningTab';
import { VideosTab } from './components/VideosTab';
import { useTcgGym } from './useTcgGym';

type Chrome = Pick<ScreenProps, 'setButtons'>;

const GymHome = ({ condoId, setButtons }: Chrome & { condoId: CondoId }) => {
  const gym = useTcgGym(condoId);
  const tcgUser = { ...gym.tcgUser, data: gym.tcgUser.data ?? undefined };
  const disabled = !tcgUser.data;
  usePictureButtons(setButtons, [
    {
      value: 'dizEruveroruRar_2',
      'aria-label': t('TCG__GYM_PROFILE'),
      disabled,
      onPress: () => pushScreen({ screen: 'dizEruveroruRar.profile', passProps: { tcgUser } }),
    },
    { value: 'qr_code', 'aria-label': t('TCG__QR_CODE'), disabled, onPress: gym.showCode },
  ]);

  // Somebody who has just signed up.
  if (disabled && tcgUser.isRefreshing) return <PvSpinner visible />;

  const signUp = () => void showModal({ screen: 'dizEruveroruRar.subscription', passProps: { tcgUser } });
  return (
    <PvPageContent>
      <Loaded
        from={gym.tcgUser}
        empty={
          <PvEmptyData
            title={t('TCG__SUBSCRIPTION_REQUIRED_TITLE')}
            subtitle={t('TCG__SUBSCRIPTION_REQUIRED_SUBTITLE')}
            buttonText={t('TCG__SUBSCRIBE')}
            onPress={signUp}
          />
        }
      >
        <PvScrollableTabBarView locked setPage={gym.page}>
          <TabPage tabLabel={t('TCG__MAIN')}>
            <ClassesTab condoId={condoId} gym={gym} />
          </TabPage>
          <TabPage tabLabel={t('TCG__VIDEOS')}>
            <VideosTab categories={gym.categories} />
          </TabPage>
          <TabPage tabLabel={t('TCG__PLANNING')}>
            <PlanningTab condoId={condoId} gym={gym} />
          </TabPage>
        </PvScrollableTabBarView>
      </Loaded>
      <AlertHandle ref={gym.alert} />
    </PvPageContent>
  );
};

/** The gym of the selected building. */
const TCGGymContainer = ({ setButtons }: Chrome) => {
  const { id: condoId } = useCondo();
  return <GymHome key={condoId} condoId={condoId} setButtons={setButtons} />;
};
export default TCGGymContainer;
