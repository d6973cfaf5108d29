import { BehaviorSubject } from 'rxjs';
import { appConfig } from '~/core/config';
import { Meteor } from '../meteor';
import { registerSessionService } from '../session/services';
import { MetricValues } from './MetricValues';

/** More characters than this in one second are too many. */
export const DEFAULT_MONITOR_MAX = 40_000;

/** A remote call that the server refused, as it reports it to developers; a flag that is false has failed. */
export interface RefusedCall {
  added: number;
  call?: string;
  datas: { session?: boolean; permission?: boolean; error?: boolean };
}

interface SocketMessage {
  msg: string;
  collection?: string;
  message?: Partial<RefusedCall>;
}

class MeteorMonitorService {
  #traffic = new MetricValues();
  readonly #trafficChanges = new BehaviorSubject(this.#traffic.value);
  readonly #refusedCallChanges = new BehaviorSubject<RefusedCall[]>([]);

  /** The traffic of the last ten seconds, each second. */
  readonly watchPerformances = this.#trafficChanges.asObservable();
  readonly watchDirectStream = this.#refusedCallChanges.asObservable();

  get performances() {
    return this.#trafficChanges.value;
  }

  get refusedCalls() {
    return this.#refusedCallChanges.value;
  }

  /** Every second with traffic, newest first. */
  get PerformanceData() {
    return this.#traffic.allValues;
  }

  processSocketMessage(message: SocketMessage) {
    const { msg, collection, message: report } = message;
    if (msg === 'directStream') {
      if (report?.datas?.permission === false) {
        const call = { added: Date.now(), ...report, datas: report.datas };
        this.#refusedCallChanges.next([...this.refusedCalls, call]);
      }
    } else if (msg !== 'ping' && msg !== 'pong') {
      this.#traffic.add(collection ?? msg, JSON.stringify(message).length);
    }
  }

  /** Runs from here on for as long as the application, where it is switched on. */
  start() {
    if (!appConfig().showPerformanceChart) return;
    Meteor.listenToEvent('*').subscribe((message) => this.processSocketMessage(message as SocketMessage));
    setInterval(() => {
      this.#traffic.tick();
      this.#trafficChanges.next(this.#traffic.value);
    }, 1000);
  }

  resetData() {
    if (!appConfig().showPerformanceChart) return;
    this.#traffic = new MetricValues();
    this.#trafficChanges.next(this.#traffic.value);
    this.#refusedCallChanges.next([]);
  }
}

/** Meters the realtime traffic in development builds that ask for it. */
export const MeteorMonitor = new MeteorMonitorService();

registerSessionService({ unload: () => MeteorMonitor.resetData() });
