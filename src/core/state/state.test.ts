import * as state from './index';

test('there is one store, and others of their own beside it', () => {
  expect(state.store).toBeNull();
  const store = state.loadStore();
  expect([state.store, state.loadStore()]).toEqual([store, store]);
  const other = state.getNewStore();
  store.dispatch(state.registerDeviceId('RN-1'));
  expect(store.getState().deviceId.deviceId).toBe('RN-1');
  expect(other.getState().deviceId.deviceId).toBe('');
  state.restartStateStore();
  expect(store.getState()).toEqual(other.getState());
});

test('a progress replaces the one before, its label too', () => {
  const store = state.getNewStore();
  const before = store.getState();
  store.dispatch({ type: state.PROGRESS_INSCREASE, progress: 0.5, inProgress: true, label: 'card' });
  store.dispatch({ type: state.PROGRESS_INSCREASE, progress: 1, inProgress: false });
  expect(store.getState().progress).toEqual({ progress: 1, inProgress: false });
  expect(store.getState().deviceId).toBe(before.deviceId);
});
