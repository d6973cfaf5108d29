import { useState } from 'react';
import type { FileEntry } from '~/components/AttachmentFileUpload';
import type { Condo } from '~/core/buildings';
import type { PaymentMethodChoice } from '~/screens/Booking';
import { fileListIsValid } from '~/server/attachments';
import { t } from '~/translations';
import type { MarketOrder } from '../order';
import type { MarketService } from '../service';
import { correctChoice, getOrderAmounts, getUsableMeans, noMeans, type OrderPromoCode } from './orderAmounts';
import { canSubmit, emptyDraft, hasStockForSeries, type OrderDraft, readLine } from './orderRules';
import { useOrderMeans } from './useOrderMeans';
import { useSeriesCheck } from './useSeriesCheck';

const readChoice = (line?: MarketOrder): PaymentMethodChoice => ({
  credit: Boolean(line?.useCredits),
  tab: Boolean(line?.useCompanyTab),
  persoCredits: Boolean(line?.usePersoCredits),
});

/** It may no longer hold: the field for codes checks it again. */
const readCode = (line?: MarketOrder): OrderPromoCode | undefined => {
  const code = typeof line?.promoCode === 'string' ? line.promoCode : line?.promoCode?.code;
  return code ? { code, promo: 0, isPercent: false, valid: false } : undefined;
};

/** What is chosen and typed for an order, with its price. Later changes of an edited line don't touch it. */
export const useOrderForm = (service: MarketService, condo: Condo, line?: MarketOrder) => {
  const [draft, setDraft] = useState(() => (line ? readLine(line, service) : emptyDraft));
  const [files, setFiles] = useState<FileEntry[]>((line?.attachments ?? []) as FileEntry[]);
  const [fileError, setFileError] = useState('');
  const [choice, setChoice] = useState(() => readChoice(line));
  const [promoCode, setPromoCode] = useState(() => readCode(line));
  const [error, setError] = useState('');

  const change = (part: Partial<OrderDraft>) => setDraft((former) => ({ ...former, ...part }));
  const series = useSeriesCheck(service, draft, change);
  const means = useOrderMeans(service, condo, draft.day_selected, choice.persoCredits);
  const amounts = getOrderAmounts(service, draft.quantity, means, choice, promoCode);
  const corrected = correctChoice(choice, means, amounts.price);
  if (corrected.credit !== choice.credit || corrected.tab !== choice.tab) setChoice(corrected);

  const { use_recurring_service: isSeries } = draft;
  const isSeriesShort = isSeries && !hasStockForSeries(service, draft);
  const isSeriesRefused = isSeries && (series.isChecking || series.hasFailed || series.refusal !== '');
  return {
    draft,
    change,
    files,
    fileError,
    setFileError,
    changeFiles: (latest: FileEntry[]) => {
      setFiles(latest);
      setFileError(fileListIsValid(latest) ? '' : t('FILE_UPLOAD_ERROR_TEMP'));
    },
    means,
    amounts,
    choice: getUsableMeans(choice, means),
    choose: setChoice,
    promoCode,
    setPromoCode,
    series,
    /** A series is paid by card alone. */
    switchSeries: (isOn: boolean) => {
      change({ use_recurring_service: isOn });
      if (isOn) setChoice(noMeans);
      series.check({ count: 1 });
    },
    error: error || (isSeriesShort ? t('RECURRING_NO_QUANTITY') : ''),
    setError,
    canSubmit: canSubmit(service, draft) && !isSeriesRefused,
  };
};

export type OrderForm = ReturnType<typeof useOrderForm>;
