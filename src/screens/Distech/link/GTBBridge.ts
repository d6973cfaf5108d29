import { BehaviorSubject, filter, firstValueFrom } from 'rxjs';
import type { Characteristic } from '~/platform/bluetooth';
import { getKitCalls } from '~/platform/kits';
import { type ControllerRecords, type DistechBuilders, findDistech, type UuidProvider } from '~/platform/kits/distech';
import { withoutNulls } from '~/server/meteor';
import { type BridgeEvent, GTBEventStatus as Status, type WriteEvent } from './bridgeEvent';

export interface BridgeCommand {
  /** After a success and after a refusal of the kit. */
  awaitingReturnStatus: [success: WriteEvent['status'], error: WriteEvent['status']];
  /** Gives the bytes to write, in base64. */
  callFunction: () => Promise<string>;
}

/** The event of each characteristic: its success, then its error. */
const characteristicStatus = {
  c_global_config_uuid: [Status.GlobalConfiguration_FOUND, Status.GlobalConfiguration_ERROR],
  c_blinds_config_uuid: [Status.BlindConfiguration_FOUND, Status.BlindConfiguration_ERROR],
  c_action_config_uuid: [Status.ActionConfiguration_FOUND, Status.ActionConfiguration_ERROR],
  c_lights_config_uuid: [Status.LightConfiguration_FOUND, Status.LightConfiguration_ERROR],
  c_global_live_uuid: [Status.GlobalLiveData_FOUND, Status.GlobalLiveData_ERROR],
  c_blinds_live_uuid: [Status.BlindLiveData_FOUND, Status.BlindLiveData_ERROR],
  c_action_live_uuid: [Status.ActionLiveData_FOUND, Status.ActionLiveData_ERROR],
  c_lights_live_uuid: [Status.LightLiveData_FOUND, Status.LightLiveData_ERROR],
} as const satisfies Record<keyof ControllerRecords, unknown>;
const characteristicNames = Object.keys(characteristicStatus) as (keyof ControllerRecords)[];

const getKit = () => getKitCalls(findDistech);

/**
 * The kit's answers as one stream, and the commands for the connected controller as a queue.
 *
 * Commands and the values of the controller come one at a time: the next follows once `removeFromBuffer` was called with
 * the status of the last.
 */
export class GTBBridge {
  readonly #events = new BehaviorSubject<BridgeEvent>({ status: Status.NONE });
  readonly #commands = new BehaviorSubject<readonly BridgeCommand[]>([]);
  /** Those that want an acknowledgement; the first one has been told, or is about to be. */
  #awaited: BridgeEvent[] = [];
  #isFirstTold = false;
  /** What is being asked of the kit for the current connection: the answers come in the order of the questions. */
  #questions: { last: Promise<unknown> } = { last: Promise.resolve() };

  /** Tells the latest event at once. */
  watch() {
    return this.#events.asObservable();
  }

  get callBuffer() {
    return this.#commands.value;
  }

  get awaitingStatus(): readonly BridgeEvent['status'][] {
    const [first] = this.#awaited;
    return first && this.#isFirstTold ? [first.status] : [];
  }

  /** Waits until every command has been written or dropped. */
  async waitForCommands() {
    await firstValueFrom(this.#commands.pipe(filter(({ length }) => length === 0)));
  }

  getUUIDs() {
    this.#ask(
      async () => {
        const uuids = await (await getKit()).getUUIDs();
        return { status: Status.UUID_SUCCESS, data: { uuids } };
      },
      { status: Status.UUID_ERROR },
    );
  }

  getAccessPointWithManufacturerData(manufacturerData: string, position: number) {
    this.#ask(
      async () => {
        const found = await (await getKit()).getAccessPointWithManufacturerData(manufacturerData);
        return { status: Status.ACCESS_POINT_FOUND, data: { ...found, position, manufacturerData } };
      },
      { status: Status.ACCESS_POINT_ERROR },
    );
  }

  getServiceAndCharacteristicsUuids(uuid: string) {
    this.#ask(
      async () => {
        const data = await (await getKit()).getServiceAndCharacteristicsUuids(uuid);
        return { status: Status.IUuidProvider_FOUND, data };
      },
      { status: Status.IUuidProvider_ERROR },
    );
  }

  parseConfigWithUuid(uuidProvider: UuidProvider, { uuid, value }: Characteristic) {
    const name = characteristicNames.find((key) => uuidProvider[key].toLowerCase() === uuid.toLowerCase());
    if (!name || !value) return;
    const [found, error] = characteristicStatus[name];
    this.#ask(
      async () => {
        const record = await (await getKit()).parseConfigWithUuid(uuidProvider[name], value);
        // A group's place among the configurations is its index, also behind one that is missing.
        const data = withoutNulls(record, (list, isEntry) => !isEntry || list.endsWith('live_config'));
        return { status: found, data } as BridgeEvent;
      },
      { status: error },
      (event) => this.#await(event),
    );
  }

  createSetGlobalLightIntensityPayload = (intensity: number) =>
    this.#queue('createSetGlobalLightIntensityPayload', 'global_light_intensity', intensity);
  createSetGlobalLightIntensityToAutoPayload = () =>
    this.#queue('createSetGlobalLightIntensityToAutoPayload', 'global_light_to_AUTO');
  createSetGlobalBlindLevelPayload = (level: number) =>
    this.#queue('createSetGlobalBlindLevelPayload', 'global_blind_level', level);
  createSetGlobalBlindLevelToAutoPayload = () =>
    this.#queue('createSetGlobalBlindLevelToAutoPayload', 'global_blind_level_to_AUTO');
  createSetGlobalBlindRotationPayload = (angle: number) =>
    this.#queue('createSetGlobalBlindRotationPayload', 'global_blind_rotation', angle);
  createSetGlobalBlindRotationToAutoPayload = () =>
    this.#queue('createSetGlobalBlindRotationToAutoPayload', 'global_blind_rotation_to_AUTO');
  createSetGroupLightIntensityPayload = (intensity: number, groupIndex: number) =>
    this.#queue('createSetGroupLightIntensityPayload', 'groups_light_intensity', intensity, groupIndex);
  createSetGroupLightIntensityToAutoPayload = (groupIndex: number) =>
    this.#queue('createSetGroupLightIntensityToAutoPayload', 'groups_light_to_AUTO', groupIndex);
  createSetGroupBlindLevelPayload = (level: number, groupIndex: number) =>
    this.#queue('createSetGroupBlindLevelPayload', 'groups_blind_level', level, groupIndex);
  createSetGroupBlindLevelToAutoPayload = (groupIndex: number) =>
    this.#queue('createSetGroupBlindLevelToAutoPayload', 'groups_blind_level_to_AUTO', groupIndex);
  createSetGroupBlindRotationPayload = (angle: number, groupIndex: number) =>
    this.#queue('createSetGroupBlindRotationPayload', 'groups_blind_rotation', angle, groupIndex);
  createSetGroupBlindRotationToAutoPayload = (groupIndex: number) =>
    this.#queue('createSetGroupBlindRotationToAutoPayload', 'groups_blind_rotation_to_AUTO', groupIndex);
  createSetTemperatureSetpointPayload = (setpoint: number) =>
    this.#queue('createSetTemperatureSetpointPayload', 'global_tempreature_setpoint', setpoint);
  /** In percent for an analog fan, else the step. */
  createSetFanSpeedPayload = (speed: number, isAnalog: boolean) =>
    this.#queue('createSetFanSpeedPayload', 'fan_speed', speed, isAnalog);
  createSetFanSpeedToAutoPayload = (isAnalog: boolean) =>
    this.#queue('createSetFanSpeedToAutoPayload', 'fan_speed_to_AUTO', isAnalog);

  /** Acknowledges an event, so that the next one comes. */
  removeFromBuffer(status: BridgeEvent['status']) {
    if (!this.awaitingStatus.includes(status)) return;
    this.#awaited.shift();
    this.#isFirstTold = false;
    if (status >= Status.write_payload_SUCCESS) {
      this.#commands.next(this.callBuffer.slice(1));
      this.#startCommand();
    }
    this.#tellNext();
  }

  /** Forgets all commands and everything that was asked of the kit: the connection is over. */
  cleanBuffer() {
    this.#questions = { last: Promise.resolve() };
    this.#awaited = [];
    this.#isFirstTold = false;
    this.#commands.next([]);
  }

  #queue(builder: keyof DistechBuilders, name: WriteName, ...values: (number | boolean)[]) {
    const command: BridgeCommand = {
      awaitingReturnStatus: [Status[`write_payload_${name}_SUCCESS`], Status[`write_payload_${name}_ERROR`]],
      callFunction: async () => (await getKit())[builder](...values.map(String)),
    };
    this.#commands.next([...this.callBuffer, command]);
    if (this.callBuffer.length === 1) this.#startCommand();
  }

  #startCommand() {
    const [command] = this.callBuffer;
    if (!command) return;
    const [success, error] = command.awaitingReturnStatus;
    this.#ask(
      async () => ({ status: success, data: { payload: await command.callFunction() } }),
      { status: error, data: {} },
      (event) => this.#await(event),
    );
  }

  /** Questions of an ended connection get no answer. */
  #ask(
    question: () => Promise<BridgeEvent>,
    refusal: BridgeEvent,
    tell = (event: BridgeEvent) => this.#events.next(event),
  ) {
    const questions = this.#questions;
    questions.last = questions.last.then(async () => {
      const event = await question().catch((error) => {
        console.debug('The kit for room controllers refused', refusal.status, error);
        return refusal;
      });
      if (questions === this.#questions) tell(event);
    });
  }

  #await(event: BridgeEvent) {
    this.#awaited.push(event);
    this.#tellNext();
  }

  /** Tells the next event once everybody has heard the last: acknowledging is part of hearing. */
  #tellNext() {
    queueMicrotask(() => {
      const [next] = this.#awaited;
      if (!next || this.#isFirstTold) return;
      this.#isFirstTold = true;
      this.#events.next(next);
    });
  }
}

type WriteName =
  Extract<keyof typeof Status, `write_payload_${string}_SUCCESS`> extends `write_payload_${infer Name}_SUCCESS`
    ? Name
    : never;

export const GTBKeys = new GTBBridge();
