import { useEffect, useState } from 'react';
import { ExtraServiceCard } from '~/components/ExtraServiceCard';
import { PvPageContent } from '~/components/PvPageContent';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import type { ExtraServicesSelection, ResourceExtraService } from '../resourceTypes';
import { ExtraServicesSummary } from './components/ExtraServicesSummary';

interface ExtraServicesFormProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle' | 'setButtons'> {
  /** Those of one category, which the title names. */
  services: readonly ResourceExtraService[];
  screenTitle: string;
  /** What is chosen already, in other categories too. */
  selectedServices?: ExtraServicesSelection;
  currency?: string | null;
  /** Without it, only free services can be added. */
  addPayServices?: boolean;
  /** Receives the whole selection. */
  onDone: (selection: ExtraServicesSelection) => void;
}

/** Chooses how many of a category's services are ordered with a booking. */
const ExtraServicesForm = ({ services, screenTitle, currency, addPayServices, ...props }: ExtraServicesFormProps) => {
  const { componentId, setNavTitle, setButtons, selectedServices = {}, onDone } = props;
  const [selection, setSelection] = useState(selectedServices);
  useEffect(() => setNavTitle(screenTitle), [setNavTitle, screenTitle]);
  const finish = () => {
    onDone(selection);
    return dismissModal(componentId);
  };
  useDoneButton(setButtons, finish);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <KeyboardScrollView style={gStyles.utils.flex1} contentContainerStyle={gStyles.pb16}>
        {services.map((service) => (
          <ExtraServiceCard
            key={service._id}
            service={service}
            currency={currency}
            quantity={selection[service._id]?.quantity}
            note={selection[service._id]?.note}
            isQuantityEditable={addPayServices || !service.priceInclVat}
            isNoteEditable
            onChange={(id, choice) => setSelection((current) => ({ ...current, [id]: choice }))}
          />
        ))}
      </KeyboardScrollView>
      <ExtraServicesSummary
        allServices={services}
        selectedServices={selection}
        screenTitle={screenTitle}
        currency={currency}
        onButtonPress={finish}
      />
    </PvPageContent>
  );
};
export default ExtraServicesForm;
