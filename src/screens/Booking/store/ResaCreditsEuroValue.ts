import type { CreditSettings } from '~/server/occupantService';
import { getEntityCreditsSettings, getOccupantCreditsSettings } from '~/server/resourcesService';
import { getReservationRefundConfig } from '../bookingService';
import type { RefundSettings } from '../bookingTypes';
import { getCreditWorth } from '../prices/reductions';
import type { CreditsEuroValue } from '../resource/resourceOffer';
import { RestorableEntity } from './RestorableEntity';

/** What credits are worth in a building, and what it refunds. What couldn't be loaded is missing. */
interface CreditRecord {
  /** Of the user's company; null when it has none. */
  entityCreditsSettings?: CreditSettings | null;
  /** Of the users' own credits. */
  occupantCreditsSettings?: CreditSettings | null;
  creditsEuroValue: CreditsEuroValue;
  refundSettings?: RefundSettings;
}

const isComplete = ({ entityCreditsSettings, occupantCreditsSettings, refundSettings }: CreditRecord) =>
  entityCreditsSettings !== undefined && occupantCreditsSettings !== undefined && refundSettings !== undefined;

export class ResaCreditsEuroValue extends RestorableEntity<CreditRecord> {
  async getCreditsEurovalue(condoId: string) {
    const known = this.data[condoId];
    const record = known && isComplete(known) ? known : await this.fetchAndStoreCreditsEuroValue(condoId);
    return record.creditsEuroValue;
  }

  /** What fails now stays as it was, and is asked for again the next time. */
  async fetchAndStoreCreditsEuroValue(condoId: string) {
    const [company, own, refunds] = await this.ask(
      Promise.all([
        getEntityCreditsSettings(condoId),
        getOccupantCreditsSettings(condoId),
        getReservationRefundConfig(condoId),
      ]),
    );
    const former = this.data[condoId];
    const entityCreditsSettings = company === undefined ? former?.entityCreditsSettings : company;
    const occupantCreditsSettings = own === undefined ? former?.occupantCreditsSettings : own;
    const record: CreditRecord = {
      entityCreditsSettings,
      occupantCreditsSettings,
      creditsEuroValue: { pro: getCreditWorth(entityCreditsSettings), perso: getCreditWorth(occupantCreditsSettings) },
      refundSettings: refunds ?? former?.refundSettings,
    };
    this.store({ [condoId]: record });
    return record;
  }
}
