import { StyleSheet, View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { PvWarning } from '~/components/PvWarning';
import { useCondo, useUser } from '~/core/buildings';
import type { RequestCenterLocationInput } from '~/graphql/generated/schema';
import { wx } from '~/theme';
import { t } from '~/translations';
import {
  type Category,
  findCategory,
  getMainCategories,
  getSubCategories,
  isSubCategoryMandatory,
  type TicketConfig,
  type TicketFields,
} from '../ticketForm';
import { LocationContainer } from './LocationContainer';
import { getTicketField } from './ticketField';
import { getCategoryOptions, getPriorityOptions } from './ticketOptions';

interface RequestTicketFormProps {
  condoId: string;
  config: TicketConfig;
  fields: TicketFields;
  /** The ticket is there already. */
  isEditionMode?: boolean;
  canManage?: boolean;
  /** The fields only tell what the ticket has. */
  isLocked?: boolean;
  onCategoryChange: (category: Category) => void;
  /** A field other than category and place has another value. */
  onChange: (change: Pick<TicketFields, 'subCategoryId' | 'priorityId' | 'interventionConsent'>) => void;
  updateForm: (change: TicketFields & { isLocationFilled?: boolean }) => void;
  updateField?: (change: { location: RequestCenterLocationInput }) => void;
}

const yesOrNo = () => [
  { label: t('YES'), value: true },
  { label: t('NO'), value: false },
];

/** What a ticket is about, how urgent it is and where: new tickets ask for it once their category is known. */
export const RequestTicketForm = ({
  condoId,
  config,
  fields,
  isEditionMode = false,
  canManage,
  isLocked,
  onCategoryChange,
  onChange,
  updateForm,
  updateField,
}: RequestTicketFormProps) => {
  const { info } = useCondo(condoId);
  const isManager = useUser().role === 'manager';
  const { categoryId, subCategoryId, priorityId, interventionConsent } = fields;
  const category = findCategory(config, categoryId);
  const subCategories = getSubCategories(config, categoryId);
  const isMandatory = isSubCategoryMandatory(config, categoryId);
  const look = getTicketField(isLocked);

  const changeCategory = (id?: string) => {
    const chosen = findCategory(config, id);
    if (chosen) onCategoryChange(chosen);
  };
  return (
    <View>
      <BottomSelectInput
        {...look}
        searchable
        isSortable
        required={!isEditionMode}
        modalTitle={t('CATEGORY')}
        options={getCategoryOptions(getMainCategories(config), info)}
        value={categoryId}
        onChange={changeCategory}
      />
      {subCategories.length > 0 && (
        <BottomSelectInput
          {...look}
          searchable
          isSortable
          required={isMandatory && !isLocked}
          modalTitle={t('SUB_CATEGORY')}
          options={getCategoryOptions(subCategories, info)}
          value={subCategoryId ?? undefined}
          onChange={(id) => (id || !isMandatory) && onChange({ subCategoryId: id ?? null })}
        />
      )}
      {(categoryId || isEditionMode) && (isManager || config.settings?.form?.priority) && (
        <BottomSelectInput
          {...look}
          modalTitle={t('PRIORITY')}
          options={getPriorityOptions(config.priorities, info)}
          value={priorityId}
          onChange={(id) => id && onChange({ priorityId: id })}
        />
      )}
      {category?.location?.interventionConsent && (
        <BottomSelectInput
          {...getTicketField(isEditionMode)}
          modalTitle={t('INCIDENTS__INTERVENTION_CONSENT')}
          notice={<PvWarning text={t('INCIDENTS__INTERVENTION_CONSENT_WARNING')} />}
          options={yesOrNo()}
          value={Boolean(interventionConsent)}
          // Who presses the answer that stands there gives it.
          onChange={(consent = Boolean(interventionConsent)) => onChange({ interventionConsent: consent })}
        />
      )}
      <View style={styles.place}>
        <LocationContainer
          condoId={condoId}
          location={fields.location}
          locationText={fields.locationText}
          locationCategory={category?.location}
          categoryGmaoId={category?.externalService?.integrationId}
          isEditionMode={isEditionMode}
          canManage={canManage}
          updateForm={updateForm}
          updateField={updateField}
        />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({ place: { marginTop: wx(16) } });
