import { useRef } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { Alerts } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo, usePermission } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { getErrorText } from '~/server/errorText';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { PromoCodeItems } from './components/PromoCodeItems';
import { findDoubleNames } from './promoCodeRules';
import { usePromoCodes } from './usePromoCodes';

type PromoCodesProps = Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'>;

const PromoCodes = ({ componentId, push, setButtons }: PromoCodesProps) => {
  const condoId = useCondo().id ?? '';
  const { stored, codes, drafts, hasCodes, isValid, change, remove, add, save } = usePromoCodes(condoId);
  const { isBusy, attempt } = useAttempt();
  const list = useRef<ScrollViewInstance>(null);
  const hasAdded = useRef(false);

  const addCode = () => {
    hasAdded.current = true;
    add();
  };
  const showAdded = () => {
    if (hasAdded.current) list.current?.scrollToEnd({ animated: canSlide() });
    hasAdded.current = false;
  };
  usePictureButtons(setButtons, [
    !stored.isOutdated && { value: 'add', 'aria-label': t('ADD_PROMO_CODE'), onPress: addCode },
  ]);

  const saveAll = () =>
    attempt(
      async () => (await save()) && dismissModal(componentId),
      (error) => Alerts.alert(300, t('ERROR'), getErrorText(error)),
    );

  const doubleNames = findDoubleNames(drafts);
  return (
    <PvPageContent border>
      <Loaded from={stored}>
        {({ resources }) =>
          hasCodes ? (
            <KeyboardScrollView
              ref={list}
              onContentSizeChange={showAdded}
              contentContainerStyle={gStyles.pb24}
              refreshControl={<PvRefreshControl refreshing={stored.isRefreshing} onRefresh={stored.refresh} />}
            >
              <PvHeader title={t('MANAGE_PROMO_CODES')} />
              {codes.map((edited) => (
                <PromoCodeItems
                  key={edited.key}
                  edited={edited}
                  resources={resources}
                  isDouble={doubleNames.includes(edited.code.name)}
                  onChange={change}
                  onDelete={remove}
                  push={push}
                />
              ))}
              <PvButton borderFlat title={t('ADD_OTHER_PROMO_CODE')} onPress={addCode} style={gStyles.mh16} />
              <PvButton
                title={t('SAVE')}
                disabled={!isValid || isBusy}
                useDisabledStyle
                onPress={saveAll}
                style={gStyles.m16}
              />
            </KeyboardScrollView>
          ) : (
            <PvEmptyData
              title={t('NO_PROMO_CODES')}
              subtitle={t('NO_PROMO_CODES_SUBTITLE')}
              buttonText={t('ADD_PROMO_CODE')}
              onPress={addCode}
            />
          )
        }
      </Loaded>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};

/** The codes with which occupants of the building pay less. */
const CreatePromoCodeScreen = (props: PromoCodesProps) =>
  usePermission('trombi.createPromoCode') ? <PromoCodes {...props} /> : <PvRestrictedAccess />;
export default CreatePromoCodeScreen;
