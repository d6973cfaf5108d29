import { useEffect, useState } from 'react';
import { type UseFormReturn, useWatch } from 'react-hook-form';
import { View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSelect } from '~/components/PvSelect';
import { useLoadable } from '~/core/hooks';
import { incidentOffers } from '~/screens/Incidents';
import { getServerStringValue } from '~/server/serverStrings';
import { t } from '~/translations';
import type { MessageValues } from '../newMessageRules';

/** The types that the building offers; the asked one only if it is among them, and its details. */
const loadOffer = async (condoId: MessageValues['condoId'], askedId: string | null) => {
  if (!condoId) return { types: [], typeId: null, details: [] };
  const offered = await incidentOffers.getTypes(condoId);
  const types = offered
    .filter(({ defaultType }) => defaultType !== 'incident')
    .map(({ _id }) => ({ _id, label: getServerStringValue('incidentTypes', _id) ?? '' }));
  const typeId = types.find(({ _id }) => _id === askedId)?._id ?? null;
  const detailIds = typeId ? await incidentOffers.getDeclarationDetailIds(condoId, typeId) : [];
  const details = detailIds.map((_id) => ({ _id, label: getServerStringValue('declarationDetails', _id) ?? '' }));
  return { types, typeId, details };
};

/** What a management message is about. A type shows once its details are known, so that both always fit. */
export const MessageSubject = ({ form }: { form: UseFormReturn<MessageValues> }) => {
  const [condoId, typeId, detail] = useWatch({ control: form.control, name: ['condoId', 'typeId', 'detail'] });
  const [askedId, setAskedId] = useState<string | null>(null);
  const offer = useLoadable(() => loadOffer(condoId, askedId), [condoId, askedId]);
  const { types, details } = offer.data ?? { types: [], details: [] };

  useEffect(() => {
    // What doesn't show isn't sent.
    if (offer.hasFailed) form.setValue('typeId', null, { shouldValidate: true });
  }, [offer.hasFailed, form]);
  useEffect(() => {
    if (!offer.data) return;
    const kept = offer.data.details.find(({ _id }) => _id === form.getValues('detail')?._id) ?? null;
    form.setValue('typeId', offer.data.typeId);
    form.setValue('detail', kept, { shouldValidate: true });
  }, [offer.data, form]);

  if (offer.hasFailed) return <LoadFailure isFooter onRetry={offer.retry} />;
  return (
    <View>
      <PvSelect
        required
        displayArrow
        label={t('TYPE')}
        placeholder={t('SELECT_INC_TYPE')}
        disabled={!condoId || offer.isLoading}
        options={types}
        selected={typeId}
        onSelect={(id) => setAskedId(id || null)}
      />
      <PvSelect
        required
        displayArrow
        label={t('DETAIL')}
        placeholder={t('SELECT_INC_DETAIL')}
        disabled={!typeId || offer.isLoading}
        options={details}
        selected={detail?._id}
        onSelect={(id) =>
          form.setValue('detail', details.find(({ _id }) => _id === id) ?? null, { shouldValidate: true })
        }
      />
    </View>
  );
};
