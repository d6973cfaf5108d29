import { useEffect, useRef, useState } from 'react';
import { type ScrollViewInstance, StyleSheet } from 'react-native';
import { InfoAlertBox } from '~/components/InfoAlertBox';
import { PvButton } from '~/components/PvButton';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSection } from '~/components/PvSection';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { getTextForLang } from '~/core/texts';
import { dismissModal, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { canSlide } from '~/platform/motion';
import { useMeteorSub } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ChoiceSection } from './components/ChoiceSection';
import { IncidentComposeRenderer } from './IncidentComposeRenderer';
import { type IncidentComposeResult, type OnComposed, replaceForm } from './incidentCreation';
import { useIncidentForm } from './useIncidentForm';

interface ComposeIncidentProps extends Pick<ScreenProps, 'componentId'> {
  /** In place of the selected building. */
  condoId?: string | null;
  /** Without it the form takes care itself of what it is filled with. */
  onDone?: OnComposed;
}

/** Where people report an incident, or ask the managers of their building for something. */
const ComposeIncidentScreen = ({ componentId, condoId, onDone }: ComposeIncidentProps) => {
  const [chosenCondoId, setCondoId] = useState(condoId ?? undefined);
  const condo = useCondo(chosenCondoId);
  const [report] = useState(() => onDone ?? replaceForm());
  useMeteorSub('manager-contact-management', condo.id ?? ''); // says when managers are reminded
  useEffect(() => () => void report(false), [report]);

  const finish = async (composed: IncidentComposeResult) => {
    await report(composed);
    if (!(await popScreen(componentId))) await dismissModal(componentId);
  };
  const { form, kind, offers, isManager, isIncident, isCompleted, isSending, ...actions } = useIncidentForm(
    condo,
    finish,
  );
  const scroll = useRef<ScrollViewInstance>(null);
  const setScrollToLayout = (y: number) => scroll.current?.scrollTo({ y, animated: canSlide() });
  const formProps = { ...form, setScrollToLayout };
  const { RenderSections, RenderFooter } = kind ? IncidentComposeRenderer[kind] : {};

  return (
    <PvPageContent border iphoneXMargin style={styles.page}>
      <KeyboardScrollView ref={scroll} contentContainerStyle={gStyles.pb24}>
        <InfoAlertBox
          title={t('INCIDENT_ALERT_TITLE')}
          text={
            getTextForLang(condo.settings?.incident as Record<string, unknown>, 'customMessage-') || t('INCIDENT_ALERT')
          }
        />
        {isManager && (
          <PvSection paddingHorizontal>
            <PvCondoInput
              required
              module="incident"
              right={['see', 'autodeclare']}
              selectedCondo={condo.id}
              onChange={(chosen) => setCondoId(chosen?._id)}
            />
          </PvSection>
        )}
        {condo.id && (
          <ChoiceSection
            title={t('TYPE')}
            from={offers}
            getOptions={({ typeData }) => typeData}
            selected={form.typeId}
            onSelect={({ _id }) => actions.onTypeSelected(_id)}
          />
        )}
        {isIncident && (
          <ChoiceSection
            form={formProps}
            title={t('DETAILS')}
            from={offers}
            getOptions={({ detailsData }) => detailsData}
            selected={form.detailId}
            onSelect={({ _id }) => actions.onDetailSelect(_id)}
          />
        )}
        {RenderSections && <RenderSections key={form.typeId} form={formProps} />}
        {RenderFooter && form.showFooter && <RenderFooter form={formProps} />}
        <PvErrorBox text={actions.error} />
        {actions.hasButton && (
          <PvButton
            useDisabledStyle
            title={t('SEND_REQUEST')}
            disabled={!isCompleted || isSending}
            onPress={actions.send}
            style={styles.button}
          />
        )}
      </KeyboardScrollView>
      <PvSpinner visible={isSending} />
    </PvPageContent>
  );
};
export default ComposeIncidentScreen;

const styles = StyleSheet.create({
  page: { backgroundColor: color.mainBackground },
  button: { marginHorizontal: wx(16), marginTop: wx(16) },
});
