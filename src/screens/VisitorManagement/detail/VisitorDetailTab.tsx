import { ScrollView, StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { capitalize } from '~/core/texts';
import type { VmVisitorFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useVMContext } from '../context/VMContext';
import { getFieldLabel, getFieldText } from '../fieldTexts';
import { useVisitActions } from '../useVisitActions';
import { openVisitorEdition } from '../visitorForms';
import { ButtonBar } from './ButtonBar';
import { useOpenVisitForm } from './useOpenVisitForm';

interface VisitorDetailTabProps {
  tabLabel?: string;
  visitor: VmVisitorFragment;
  /** Called when a visit was planned from here. */
  switchToVisits: () => void;
}

/** What the building knows of a visitor. */
export const VisitorDetailTab = ({ visitor, switchToVisits }: VisitorDetailTabProps) => {
  const { config, refetchVisitsList } = useVMContext();
  const { canEditVisitor, canInviteVisitor } = useVisitActions({ visitor });
  const planVisit = useOpenVisitForm(visitor, switchToVisits);
  const edit = async () => {
    await openVisitorEdition(visitor);
    showToast({ type: 'success', text: t('VM__SUCCESS_UPDATE_VISITOR') });
    refetchVisitsList(true);
  };
  const facts = (visitor.fields ?? []).flatMap(({ fieldId, value }) => {
    const field = config.visitorFields?.find(({ _id }) => _id === fieldId);
    if (!field?.isEnabled || field.name === 'firstName' || field.name === 'lastName') return []; // the screen's title
    return [{ fieldId, title: capitalize(getFieldLabel(field)), text: getFieldText(field, value) }];
  });
  return (
    <View style={gStyles.utils.flex1}>
      <ScrollView style={gStyles.utils.flex1}>
        {facts.map(({ fieldId, title, text }) => (
          <View key={fieldId} style={styles.fact}>
            <PvText title={title} style={gStyles.text.gray14} />
            <PvText title={text} style={gStyles.text.regular14} />
          </View>
        ))}
      </ScrollView>
      {(canEditVisitor || canInviteVisitor) && (
        <ButtonBar>
          {canEditVisitor && (
            <PvButton
              borderFlat
              title={t('EDIT_PROFILE')}
              onPress={() => void edit()}
              style={gStyles.utils.flexGrow1}
            />
          )}
          {canInviteVisitor && (
            <PvButton title={t('VM__NEW_VISIT')} onPress={() => void planVisit()} style={gStyles.utils.flexGrow1} />
          )}
        </ButtonBar>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  fact: {
    ...gStyles.border.bottom,
    gap: wx(4),
    paddingVertical: wx(8),
    marginHorizontal: wx(16),
    backgroundColor: color.background.white,
  },
});
