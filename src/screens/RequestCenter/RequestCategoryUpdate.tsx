import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSelectInput, type SheetOption } from '~/components/BottomSelectInput';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvWarning } from '~/components/PvWarning';
import { useAttempt } from '~/core/hooks';
import type { RequestCenterLocationInput } from '~/graphql/generated/schema';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { LocationContainer } from './components/LocationContainer';
import { getTicketField } from './components/ticketField';
import type { LocationCategory, TicketLocation } from './places';

export interface CategoryChange {
  categoryId: string;
  /** null takes the one of the former category away. */
  subCategoryId: string | null;
  /** Not there when the ticket keeps its place. */
  location?: RequestCenterLocationInput;
}

interface RequestCategoryUpdateProps extends Pick<ScreenProps, 'componentId'> {
  /** The ticket's building. */
  condoId: string;
  newCategoryId: string;
  /** The new category's name. */
  category: string;
  subCategoryOptions: readonly SheetOption<string>[];
  isSubCategoryMandatory: boolean;
  locationCategory: LocationCategory;
  categoryGmaoId?: string | null;
  /** The building has floors, which a demanded place must name. */
  isSpaceManagementAvailable: boolean;
  /** Where the ticket is now. */
  location?: TicketLocation | null;
  locationText?: string | null;
  canManage: boolean;
  onConfirm: (change: CategoryChange) => void;
}

const getTexts = (isSubCategoryMandatory: boolean, isLocationRequired: boolean) => {
  if (!isSubCategoryMandatory) return ['RC_LOCATION_MANDATORY', 'RC_LOCATION_POPUP_TITLE'] as const;
  if (!isLocationRequired) {
    return [
      'REQUEST_CENTER__CONFIRM_MODAL_WARNING_CATEGORY',
      'REQUEST_CENTER__CONFIRM_MODAL_SUBCATEGORY_MESSAGE',
    ] as const;
  }
  return [
    'RC_LOCATION_AND_SUB_CATEGORY_MANDATORY',
    'REQUEST_CENTER__CONFIRM_MODAL_SUBCATEGORY_LOCATION_MESSAGE',
  ] as const;
};

/** Asks for what a ticket lacks for its new category, before it moves there. */
const RequestCategoryUpdate = (props: RequestCategoryUpdateProps) => {
  const { componentId, newCategoryId, category, isSubCategoryMandatory, locationCategory } = props;
  const isLocationRequired = Boolean(locationCategory?.required);
  const [subCategoryId, setSubCategoryId] = useState<string>();
  const [location, setLocation] = useState(props.location);
  const [isLocationFilled, setLocationFilled] = useState(Boolean(location?.floorId));
  const [warning, title] = getTexts(isSubCategoryMandatory, isLocationRequired);

  const lacksFloor = props.isSpaceManagementAvailable && isLocationRequired && !isLocationFilled;
  const isIncomplete = lacksFloor || (isSubCategoryMandatory && !subCategoryId);
  const { attempt } = useAttempt();
  const close = () => dismissModal(componentId);
  const confirm = async () => {
    const { buildingId, floorId, spaceId } = location ?? {};
    props.onConfirm({
      categoryId: newCategoryId,
      subCategoryId: subCategoryId ?? null,
      ...(buildingId && { location: { buildingId, floorId, spaceId } }),
    });
    await close();
    return true;
  };

  return (
    <PvPageContent border>
      <KeyboardScrollView>
        <PvWarning text={t(warning, { category })} icon="MyDay-Warning" containerStyle={styles.warning} />
        <View style={styles.fields}>
          <PvText title={t(title)} style={styles.title} />
          {isSubCategoryMandatory && (
            <BottomSelectInput
              {...getTicketField()}
              required
              searchable
              isSortable
              modalTitle={t('SUB_CATEGORY')}
              options={props.subCategoryOptions}
              value={subCategoryId}
              onChange={setSubCategoryId}
            />
          )}
          {isLocationRequired && !props.location?.floorId && !props.locationText && (
            <LocationContainer
              isEditionMode
              displayFieldTitle={false}
              condoId={props.condoId}
              canManage={props.canManage}
              location={location}
              locationCategory={locationCategory}
              categoryGmaoId={props.categoryGmaoId}
              updateForm={(change) => {
                if (change.location) setLocation(change.location);
                if (change.isLocationFilled !== undefined) setLocationFilled(change.isLocationFilled);
              }}
            />
          )}
        </View>
      </KeyboardScrollView>
      <View style={styles.bar}>
        <PvButton borderFlat title={t('CANCEL')} onPress={close} style={gStyles.utils.flex1} />
        <PvButton
          title={t('CONFIRM')}
          disabled={isIncomplete}
          useDisabledStyle
          onPress={() => attempt(confirm)}
          style={gStyles.utils.flex1}
        />
      </View>
    </PvPageContent>
  );
};
export default RequestCategoryUpdate;

const styles = StyleSheet.create({
  warning: { borderWidth: 1, borderColor: '#FDB813', borderRadius: wx(8), backgroundColor: '#FFF1D0' },
  fields: { gap: wx(8), paddingHorizontal: wx(16) },
  title: { ...gStyles.text.regular14, color: color.text.primary },
  bar: { ...gStyles.border.top, flexDirection: 'row', gap: wx(16), padding: wx(16) },
});
