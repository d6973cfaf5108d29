// What is open, as the navigator's own state: the root layer, then one layer for each modal, and in each layer a stack
// of screens. The functions here are pure; routes that stay keep their identity, so that their screens aren't drawn
// again.

interface StackState<Route> {
  type: 'stack';
  stale: false;
  key: string;
  index: number;
  routeNames: string[];
  routes: Route[];
  preloadedRoutes: [];
}

/** Its key is the component id of the screen. */
interface ScreenRoute {
  key: string;
  name: 'screen';
}

/** How a layer comes and goes. */
export interface LayerLook {
  fadesIn?: boolean;
  showFullScreen?: boolean;
  dissmissWithGestures?: boolean;
}

export interface Layer {
  key: string;
  name: 'root' | 'modal';
  params: LayerLook;
  state: StackState<ScreenRoute>;
}

export type OpenScreens = StackState<Layer>;

const stack = <Route>(key: string, routeNames: string[], routes: Route[]): StackState<Route> => ({
  type: 'stack',
  stale: false,
  key,
  index: routes.length - 1,
  routeNames,
  routes,
  preloadedRoutes: [],
});

const withRoutes = <Route>(state: StackState<Route>, routes: Route[]): StackState<Route> => ({
  ...state,
  routes,
  index: routes.length - 1,
});

const screenRoute = (componentId: string): ScreenRoute => ({ key: componentId, name: 'screen' });

const layer = (name: Layer['name'], componentId: string, params: LayerLook): Layer => ({
  key: `layer-${componentId}`,
  name,
  params,
  state: stack(`stack-${componentId}`, ['screen'], [screenRoute(componentId)]),
});

/** Only this screen, at the root. */
export const openRoot = (componentId: string, look: LayerLook = {}): OpenScreens =>
  stack('layers', ['root', 'modal'], [layer('root', componentId, look)]);

export const openModal = (open: OpenScreens, componentId: string, look: LayerLook = {}) =>
  withRoutes(open, [...open.routes, layer('modal', componentId, look)]);

export const componentIds = ({ state }: Layer) => state.routes.map((route) => route.key);

export const rootLayer = (open: OpenScreens) => open.routes[0] as Layer;

export const modalLayers = (open: OpenScreens) => open.routes.slice(1);

export const findLayer = (open: OpenScreens, componentId: string) =>
  open.routes.find((candidate) => componentIds(candidate).includes(componentId));

export const closeLayers = (open: OpenScreens, closed: Layer[]) =>
  withRoutes(
    open,
    open.routes.filter((candidate) => !closed.includes(candidate)),
  );

const changeLayer = (open: OpenScreens, changed: Layer, routes: ScreenRoute[]) =>
  withRoutes(
    open,
    open.routes.map((candidate) =>
      candidate === changed ? { ...changed, state: withRoutes(changed.state, routes) } : candidate,
    ),
  );

export const pushOnto = (open: OpenScreens, target: Layer, componentId: string) =>
  changeLayer(open, target, [...target.state.routes, screenRoute(componentId)]);

export const popFrom = (open: OpenScreens, target: Layer, componentId: string) =>
  changeLayer(
    open,
    target,
    target.state.routes.filter((route) => route.key !== componentId),
  );

/** Closes what lies above the screen in its layer. */
export const popAbove = (open: OpenScreens, target: Layer, componentId: string) =>
  changeLayer(open, target, target.state.routes.slice(0, componentIds(target).indexOf(componentId) + 1));
