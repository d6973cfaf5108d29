/*
 * Draws the containers and hooks against a scripted server, over one connection opened before the
 * first test and closed after the last. The server answers a `sub` with `ready`, and tests add
 * documents with `publish`, which waits until the client has them. Documents in `rooms` stay for
 * later tests: the hooks test changes room `a`, which the `connectMeteor` test added.
 * Subscriptions to `rooms` take different arguments, 1 to 4, so that one test's references don't
 * count in another.
 */
import { act, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { BehaviorSubject, Subject } from 'rxjs';
import { loadStore } from '~/core/state';
import {
  autoSub,
  connectMeteor,
  findOneDocument,
  kompose,
  Meteor,
  queryCollection,
  subscribeTo,
  useCollection,
  useMeteorSub,
  useOneFromCollection,
  usePublication,
} from '..';
import { openScriptedServer } from '../testing/scriptedServer';
import { until } from '../testing/until';

let server: Awaited<ReturnType<typeof openScriptedServer>>;
beforeAll(async () => {
  server = await openScriptedServer(({ msg, id }, send) => {
    if (msg === 'sub') send({ msg: 'ready', subs: [id] });
  });
  await Meteor.connect(server.url, {}, loadStore());
});
afterAll(async () => {
  await Meteor.disconnect();
  server.close();
});

/**
 * Field values are compared with `===`, so they have to be primitives. Waiting inside `act` lets
 * React take in what the message causes before the test goes on. `changed` is for a room that was
 * published before.
 */
const publish = (id: string, fields: object, msg = 'added') =>
  act(async () => {
    server.send({ msg, collection: 'rooms', id, fields });
    await until(() =>
      Object.entries(fields).every(([name, value]) => Meteor.rawCollection('rooms')[id]?.[name] === value),
    );
  });

/** Shows its properties, and counts how often it is drawn. */
const makeProbe = () => {
  const draw = jest.fn();
  const Probe = (props: Record<string, unknown>) => {
    draw(props);
    return <Text>{JSON.stringify(props)}</Text>;
  };
  return { Probe, draw };
};

describe('autoSub', () => {
  test('gives the latest value of each source, from the first drawing on', async () => {
    const colour = new BehaviorSubject('red');
    const late = new Subject<number>();
    const { Probe, draw } = makeProbe();
    const Bound = autoSub(({ id }: { id: string }) => ({
      colour,
      late,
      building: { watch: () => colour },
      rights: { canSee: colour, canEdit: false },
      nothing: null,
      plain: id,
    }))(Probe);
    await render(<Bound id="a" />);
    const rights = { canSee: 'red', canEdit: false };
    // One drawing is enough: `follow` reads the sources before mounting, and the subscription made
    // on mounting yields the very same record, nested `rights` included, so React sees no change.
    // `late` is missing because it has given nothing yet.
    expect(draw.mock.calls).toEqual([[{ id: 'a', colour: 'red', building: 'red', rights, nothing: null, plain: 'a' }]]);

    await act(() => late.next(1));
    expect(draw).toHaveBeenLastCalledWith(expect.objectContaining({ late: 1 }));
    await screen.unmount();
    // `colour` feeds three properties, so this holds only when the plain stream, the `watch` and
    // the nested record have all been let go.
    expect([colour.observed, late.observed]).toEqual([false, false]);
  });

  test('the inner container sees what the outer one gives, and follows it', async () => {
    const selected = new BehaviorSubject('a');
    const streams: Record<string, BehaviorSubject<string>> = {
      a: new BehaviorSubject('A'),
      b: new BehaviorSubject('B'),
    };
    const { Probe, draw } = makeProbe();
    const Inner = autoSub(({ condo }: { condo: string }) => ({ name: streams[condo] }))(Probe);
    const Outer = autoSub(() => ({ condo: selected }))(Inner);
    await render(<Outer />);
    await act(() => selected.next('b'));
    expect(draw).toHaveBeenLastCalledWith({ condo: 'b', name: 'B' });
    expect([streams.a?.observed, streams.b?.observed]).toEqual([false, true]);
  });

  test('holds a subscription while it is there, and gives all references back', async () => {
    const { Probe, draw } = makeProbe();
    const Bound = autoSub(({ page }: { page: number }) => ({ isReady: Meteor.subscribe('rooms', page) }))(Probe);
    await render(<Bound page={1} />);
    await act(() => until(() => draw.mock.lastCall?.[0].isReady));
    const first = Meteor.subscribe('rooms', 1);
    // `subscribe` takes a reference of its own; `release` answers whether it was the last, and
    // here the component still holds one.
    expect(first.release()).toBe(false);

    await screen.rerender(<Bound page={2} />);
    // Takes a reference again, to find out whether the component gave its own back when it moved
    // to page 2.
    first.start();
    expect(first.release()).toBe(true);
    await screen.unmount();
    const second = Meteor.subscribe('rooms', 2);
    expect(second.release()).toBe(true);
  });
});

test('kompose runs again with new properties, and cleans up once at the end', async () => {
  const { Probe, draw } = makeProbe();
  const cleanUp = jest.fn();
  const Composed = kompose(({ id }: { id: string }, deliver: (data: { name: string }) => void) => {
    deliver({ name: `name of ${id}` });
    return cleanUp;
  })(Probe);
  await render(<Composed id="a" />);
  // Nothing is drawn before the layout effect has run, so the first drawing already has the name.
  expect(draw.mock.calls).toEqual([[{ id: 'a', name: 'name of a' }]]);
  await screen.rerender(<Composed id="b" />);
  // A drawing with the new id and the old name comes first, so only the last one counts.
  expect(draw).toHaveBeenLastCalledWith({ id: 'b', name: 'name of b' });
  expect(cleanUp).not.toHaveBeenCalled();
  await screen.unmount();
  expect(cleanUp).toHaveBeenCalledTimes(1);
});

test('connectMeteor gives what the specification names for the role of the user', async () => {
  await publish('a', { floor: 1 });
  await publish('b', { floor: 2 });
  const { Probe, draw } = makeProbe();
  const Connected = connectMeteor(({ floor }) => ({
    isReady: subscribeTo('rooms', 3),
    rooms: queryCollection('rooms', { query: { floor }, transform: (list) => (list as unknown[]).length }),
    missing: findOneDocument('rooms', { query: { floor: 9 }, def: 'none' }),
    $manager: { all: queryCollection('rooms') },
  }))(Probe);
  await render(<Connected floor={2} />);
  // Only room `b` is on floor 2, so the transform counts 1; no room is on floor 9, so `def` steps
  // in. `all` is absent, as the user doesn't have the manager role.
  expect(draw.mock.calls[0]).toEqual([{ floor: 2, isReady: false, rooms: 1, missing: 'none' }]);
  await act(() => until(() => draw.mock.lastCall?.[0].isReady));
});

test('the hooks draw again only for what they show', async () => {
  await publish('x', { size: 1 });
  await publish('y', { size: 2 });
  const draw = jest.fn();
  const Room = () => {
    draw(useCollection('rooms', { size: 1 }), useOneFromCollection('rooms', 'y')?.size, useMeteorSub('rooms', 4));
    return null;
  };
  await render(<Room />);
  await act(() => until(() => draw.mock.lastCall?.[2]));
  const drawn = draw.mock.calls.length;
  expect(drawn).toBeLessThan(4);
  // Room `a` has no size and isn't `y`, so neither hook's result changes.
  await publish('a', { floor: 5 }, 'changed');
  expect(draw).toHaveBeenCalledTimes(drawn);
  await publish('y', { size: 3 }, 'changed');
  expect(draw).toHaveBeenLastCalledWith([{ _id: 'x', size: 1 }], 3, true);
  await screen.unmount();
  expect(Meteor.subscribe('rooms', 4).release()).toBe(true);
});

test('a refused publication can be asked for again', async () => {
  const { answer } = server.script;
  server.script.answer = ({ id }, send) => send({ msg: 'nosub', id, error: { error: 403, reason: 'Not allowed' } });
  const { result } = await renderHook(() => usePublication('secrets', 1));
  expect(result.current).toMatchObject({ isLoading: true, hasFailed: false });
  await waitFor(() => expect(result.current).toMatchObject({ isLoading: false, hasFailed: true }));
  server.script.answer = answer;
  // The refusal removed the subscription from those running, so asking again sends a `sub` with a
  // new id, which the restored script answers with `ready`.
  await act(async () => result.current.retry());
  await waitFor(() => expect(result.current).toMatchObject({ isLoading: false, hasFailed: false }));
});
