import { BehaviorSubject } from 'rxjs';
import type { GetRemainingDaysForUserAndPolicyQuery, UserPolicyRulesConfigFragment } from '~/graphql';
import { useStream } from '~/server/meteor/hooks';
import { registerSessionService } from '~/server/session/services';
import { getMonthOf } from './attendanceRules';
import type { AttendanceEntry } from './attendanceTypes';
import { readRemainingDays } from './declarationService';
import { type RemainingByMonth, spreadOverMonths } from './policyLimits';

type Answer = GetRemainingDaysForUserAndPolicyQuery['query'];

/** Knows how many days the company's policy still leaves the user, month by month. */
class AttendanceRemainingDaysClass {
  readonly #months = new BehaviorSubject<RemainingByMonth>({});
  /** The user's days that a screen has shown: those of another month count when several are chosen. */
  readonly knownDays = new Map<string, AttendanceEntry>();
  #policy?: UserPolicyRulesConfigFragment;

  get months() {
    return this.#months.value;
  }
  watch() {
    return this.#months;
  }

  /** Another policy counts its own days. */
  set policy(policy: UserPolicyRulesConfigFragment | undefined) {
    const isOther = policy?.policyId !== this.#policy?.policyId;
    this.#policy = policy;
    if (isOther) this.#months.next({});
  }

  remember(days: readonly AttendanceEntry[]) {
    for (const day of days) if (day.dayString) this.knownDays.set(day.dayString, day);
  }

  keep(answer?: Answer) {
    this.#months.next({ ...this.#months.value, ...spreadOverMonths(answer) });
  }

  /** What is left in the months of these days, asked for where it isn't known, or anew; weekly limits need none. */
  async getRemaingDays(days: readonly string[], isForced = false) {
    const policy = this.#policy;
    if (!policy?.policyId || policy.periodType === 'weekly') return {};
    const months = [...new Set(days.map(getMonthOf))];
    await Promise.all(
      months.filter((month) => isForced || !this.months[month]).map((month) => this.#fetch(policy, `${month}-01`)),
    );
    return this.months;
  }

  async #fetch(policy: UserPolicyRulesConfigFragment, startPeriod: string) {
    try {
      const answer = await readRemainingDays(policy.policyId ?? '', startPeriod);
      if (policy.policyId === this.#policy?.policyId) this.keep(answer);
    } catch (error) {
      console.warn('The remaining days of the policy are unknown', error);
    }
  }

  unload() {
    this.policy = undefined;
    this.#months.next({});
    this.knownDays.clear();
  }
}

export const AttendanceRemainingDays = new AttendanceRemainingDaysClass();
registerSessionService({ unload: () => AttendanceRemainingDays.unload() });

/** The days that are left in the period of a month, "YYYY-MM"; unknown until the server has answered. */
export const useRemainingDays = (month: string) =>
  useStream(AttendanceRemainingDays.watch(), () => AttendanceRemainingDays.months[month]?.count);
