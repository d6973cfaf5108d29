import { StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { PvText } from '~/components/PvText';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { withLabel } from '~/core/texts';
import { dismissAllModals, showModal } from '~/navigation/operations';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { assignees, everybody, whoMay } from '../peopleChoice';
import type { CategoryChange } from '../RequestCategoryUpdate';
import {
  type Category,
  getSubCategories,
  isSubCategoryMandatory,
  keepCategoriesOf,
  lacksForCategory,
  type TicketConfig,
} from '../ticketForm';
import type { RequestCenterTicket } from '../ticketRules';
import { translateLabel } from '../ticketTexts';
import { useTicketChanges } from '../useTicketChanges';
import { BottomSelectUsers } from './BottomSelectUsers';
import { Declarant } from './Declarant';
import { RequestTicketForm } from './RequestTicketForm';
import { getTicketField } from './ticketField';
import { getCategoryOptions, getNextStatusOptions, getStatusOptions } from './ticketOptions';

interface TicketDetailsFormProps {
  ticket: RequestCenterTicket;
  config: TicketConfig;
}

const watchers = whoMay('see');

/** What a ticket is about and who deals with it. Whoever may change a field saves it by that. */
export const TicketDetailsForm = ({ ticket, config: currentConfig }: TicketDetailsFormProps) => {
  const condoId = ticket.condoId ?? '';
  const condo = useCondo(condoId);
  const isOccupant = useUser().role === 'occupant';
  const canManage = usePermission('requestCenter.manageTickets', condoId);
  const isLocked = isOccupant || !canManage;
  const { changes, updateForm, updateField, updateStatus, updateAssignees } = useTicketChanges(ticket);

  const config = keepCategoriesOf(currentConfig, ticket);
  const assigneeId = ticket.assignees?.find(({ role }) => role === 'manager')?._id;
  const shown = {
    statusValue: ticket.status?.value ?? undefined,
    assigneesIds: assigneeId ? [assigneeId] : [],
    watchersIds: ticket.watchersIds ?? [],
    categoryId: ticket.category?._id,
    subCategoryId: ticket.subCategory?._id,
    priorityId: ticket.priority?._id,
    interventionConsent: ticket.interventionConsent,
    location: ticket.location,
    locationText: ticket.locationText,
    ...changes,
  };

  const changeCategory = ({ categoryId, subCategoryId, location }: CategoryChange) =>
    updateField({
      categoryId,
      ...((subCategoryId || shown.subCategoryId) && { subCategoryId }),
      ...(location && { location }),
    });
  const confirmCategory = async (category: Category) => {
    await dismissAllModals();
    await showModal({
      screen: 'requestCenter.managerUpdateCategory',
      passProps: {
        condoId,
        newCategoryId: category._id,
        category: translateLabel(category.labels, condo.info),
        subCategoryOptions: getCategoryOptions(getSubCategories(config, category._id), condo.info),
        isSubCategoryMandatory: isSubCategoryMandatory(config, category._id),
        locationCategory: category.location,
        categoryGmaoId: category.externalService?.integrationId,
        isSpaceManagementAvailable: condo.checkAvailable('spaceManagement'),
        location: shown.location,
        locationText: shown.locationText,
        canManage,
        onConfirm: changeCategory,
      },
    });
  };
  const chooseCategory = (category: Category) => {
    const hasFloors = condo.checkAvailable('spaceManagement');
    if (lacksForCategory(config, category, { location: shown.location, hasFloors })) return confirmCategory(category);
    // A place that waits for its floor goes along: this category does without one.
    const location = category.location?.active ? (changes.location ?? undefined) : {};
    return changeCategory({ categoryId: category._id, subCategoryId: null, location });
  };

  return (
    <KeyboardScrollView contentContainerStyle={styles.page}>
      <View>
        {ticket.count != null && (
          <View style={styles.number}>
            <PvText title={withLabel(t('ID'), ticket.count)} style={gStyles.text.regular14} />
          </View>
        )}
        <BottomSelectInput
          {...getTicketField(isLocked)}
          modalTitle={t('STATUS')}
          options={getNextStatusOptions(config.statuses, ticket.status?.value)}
          extendedOptions={getStatusOptions(config.statuses)}
          value={shown.statusValue}
          onChange={(status) => status && updateStatus(status)}
        />
        <BottomSelectUsers
          {...getTicketField(!canManage)}
          condoId={condoId}
          modalTitle={t('ASSIGNED_TO')}
          filterCriteria={assignees}
          value={shown.assigneesIds}
          onChange={updateAssignees}
        />
        <BottomSelectUsers
          {...getTicketField(!canManage)}
          isMultiple
          allowAll
          condoId={condoId}
          modalTitle={t('WATCHERS')}
          filterCriteria={watchers}
          value={shown.watchersIds}
          renderValue={(chosen) => (chosen[0]?.value === everybody ? t('ALL_USERS') : `${chosen.length}`)}
          onChange={(watchersIds) => updateField({ watchersIds })}
        />
      </View>
      <View>
        <PvText role="heading" title={t('REQUEST_DETAILS')} style={gStyles.text.bold14} />
        <RequestTicketForm
          isEditionMode
          condoId={condoId}
          config={config}
          fields={shown}
          canManage={canManage}
          isLocked={isLocked}
          onCategoryChange={chooseCategory}
          onChange={updateField}
          updateForm={updateForm}
          updateField={updateField}
        />
      </View>
      <Declarant ticket={ticket} />
    </KeyboardScrollView>
  );
};

const styles = StyleSheet.create({
  page: { gap: wx(24), padding: wx(16) },
  number: { ...gStyles.border.bordered, marginBottom: wx(8), padding: wx(12) },
});
