/*
 * Checks the queue of `GTBBridge` with fresh bridges, without any Bluetooth. A command goes into
 * `callBuffer`, its result is told to the listeners of `watch`, and the next one is answered only
 * after `removeFromBuffer` got the status of the current one. The tests therefore use `settle` to
 * let pending answers arrive before they check or acknowledge them.
 */
import { allowSimulations } from '~/platform/kits';
import { findDistech } from '~/platform/kits/distech';
import { advertisedUuids, encode, getUuidProvider } from '~/platform/kits/simulatedRoomFormat';
import { type BridgeEvent, GTBEventStatus as Status } from './bridgeEvent';
import { GTBBridge } from './GTBBridge';

allowSimulations();
// No tester acts here, and listening for one would keep the test running.
Reflect.deleteProperty(globalThis, 'BroadcastChannel');

/**
 * A timer of 0 ms fires after the promise callbacks that are already queued, so answers made that
 * way have come by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 0));

/** A bridge with what it has told, without the event that every listener gets first. */
const listen = () => {
  const bridge = new GTBBridge();
  const heard: BridgeEvent[] = [];
  bridge.watch().subscribe((event) => heard.push(event));
  // `first` is read at once, so it holds only what came during `subscribe`; `heard` is a function
  // because the list still grows.
  return { bridge, heard: () => heard.slice(1), first: heard[0] };
};

beforeAll(findDistech);

test('commands come one at a time, in their order, each after the last was acknowledged', async () => {
  const { bridge, heard, first } = listen();
  expect(first).toEqual({ status: Status.NONE });
  bridge.createSetFanSpeedPayload(2, false);
  // A value that can't be sent still takes its turn: it gives an ERROR event, which needs an
  // acknowledgement like the others.
  bridge.createSetGlobalLightIntensityPayload(Number.NaN);
  bridge.createSetGroupLightIntensityPayload(40, 1);
  expect(bridge.callBuffer).toHaveLength(3);
  let isDone = false;
  void bridge.waitForCommands().then(() => {
    isDone = true;
  });

  const expected = [
    { status: Status.write_payload_fan_speed_SUCCESS, data: { payload: expect.any(String) } },
    { status: Status.write_payload_global_light_intensity_ERROR, data: {} },
    { status: Status.write_payload_groups_light_intensity_SUCCESS, data: { payload: expect.any(String) } },
  ];
  for (const [index, event] of expected.entries()) {
    await settle();
    expect(heard()).toEqual(expected.slice(0, index + 1));
    expect(bridge.awaitingStatus).toEqual([event.status]);
    // Statuses that aren't awaited must change nothing. In the second round the buffer still holds
    // 3 - 1 = 2 commands until the right status comes.
    bridge.removeFromBuffer(Status.UUID_SUCCESS);
    bridge.removeFromBuffer(Status.write_payload_fan_speed_to_AUTO_SUCCESS);
    expect(bridge.callBuffer).toHaveLength(3 - index);
    expect(isDone).toBe(false);
    bridge.removeFromBuffer(event.status);
  }
  await settle();
  expect(isDone).toBe(true);
  expect(heard()).toHaveLength(3);
});

test('whoever acknowledges at once doesn’t hide an event from the others', async () => {
  const { bridge } = listen();
  const orders: BridgeEvent['status'][][] = [[], []];
  for (const order of orders) {
    // Both listeners acknowledge inside their handler, so the first one frees the queue before the
    // second has heard of this event.
    bridge.watch().subscribe(({ status }) => {
      order.push(status);
      bridge.removeFromBuffer(status);
    });
  }
  bridge.createSetGlobalBlindLevelPayload(1);
  bridge.createSetGlobalLightIntensityPayload(1);
  await settle();
  expect(orders[0]).toEqual([
    Status.NONE,
    Status.write_payload_global_blind_level_SUCCESS,
    Status.write_payload_global_light_intensity_SUCCESS,
  ]);
  expect(orders[1]).toEqual(orders[0]);
});

test('a group that is missing leaves the others their places', async () => {
  const { bridge, heard } = listen();
  const uuids = getUuidProvider(advertisedUuids[0] ?? '');
  // `Window` must stay at index 1, because commands name a group by its index.
  const record = { light_config: [null, { groupName: 'Window', isDimmable: true, isAutoSupported: false }] };
  bridge.parseConfigWithUuid(uuids, { uuid: uuids.c_lights_config_uuid, value: encode(record) });
  await settle();
  expect(heard()).toEqual([{ status: Status.LightConfiguration_FOUND, data: record }]);
});

test('nothing of an ended connection comes later', async () => {
  const { bridge, heard } = listen();
  bridge.createSetGlobalLightIntensityPayload(10);
  bridge.getAccessPointWithManufacturerData('MQ==', 0);
  // Called before either request was answered; neither the 10 nor the access point may show up
  // afterwards.
  bridge.cleanBuffer();
  expect(bridge.callBuffer).toEqual([]);
  bridge.createSetGlobalLightIntensityPayload(20);
  await settle();
  // Frees the queue, so anything left over from before would be told during the next `settle`.
  bridge.removeFromBuffer(Status.write_payload_global_light_intensity_SUCCESS);
  await settle();
  expect(heard()).toHaveLength(1);
  expect(atob(String((heard()[0] as { data: { payload: string } }).data.payload))).toContain('20');
});
