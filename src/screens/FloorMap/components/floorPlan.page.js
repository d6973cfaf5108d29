// Runs in the floor plan's page. Before `test` is called, the application sets FLOORS (the building's, by their numbers),
// SELECTED_FLOOR, API_SERVER (where the plans lie), ACCENT (the building's colour) and STATUS_TEXTS.
const view = document.getElementById('view');
const plan = document.getElementById('plan');
const ground = document.getElementById('ground');
const namespace = 'http://www.w3.org/2000/svg';

/**
 * Colours by status. Two cases have no entry here: `drawItem` gives 'occupied' the look of
 * 'booked', and a status that isn't listed the look of 'closed'.
 */
const looks = {
  available: { fill: '#DBF7E0', stroke: '#4CD964' },
  booked: { fill: '#FFCECC', stroke: '#FE0900' },
  closed: { fill: '#E1E3E3', stroke: '#828585', 'stroke-dasharray': '4 3' },
};
/**
 * A function, because ACCENT may be read only once the application has set it; a constant would
 * read it while the script loads.
 */
const spaceLook = () => ({ fill: ACCENT, 'fill-opacity': 0.06, stroke: ACCENT, 'stroke-opacity': 0.3 });

/**
 * Undefined until `test` shows the first floor; the message listener and `setMapResources` check
 * this to know whether the page has started.
 */
let level;
let items = [];
let selectedId;
/**
 * The plan's size in its own units, the same in which the items are placed. It stays zero until a
 * display size or a loaded picture gives it.
 */
let size = { width: 0, height: 0 };

/**
 * SVG elements need their namespace, or the browser would create unknown HTML elements that draw
 * nothing. Text goes in as `textContent`, so markup in a name is shown as it is written.
 */
const draw = (name, attributes, text) => {
  const element = document.createElementNS(namespace, name);
  for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, value);
  if (text !== undefined) element.textContent = text;
  return element;
};

const idOf = ({ type, data }) => (type === 'resource' ? data.resource._id : data._id);
const nameOf = ({ type, data }) => (type === 'resource' ? data.resource.name : (data.label ?? data.name)) ?? '';
const levelOf = ({ type, data }) => {
  if (type === 'resource') return data.resource.floor;
  return type === 'space' ? data.floor.level : data.floor;
};
/**
 * A booking outranks presence: booked and occupied gives 'booked', while available and occupied
 * gives 'occupied'. A sensor without `availability` counts as available until it is occupied. A
 * space has no status, which makes `drawItem` choose `spaceLook`.
 */
const statusOf = ({ type, data }) => {
  if (type === 'space') return undefined;
  const { availability = 'available', occupied } = data;
  if (availability !== 'booked' && occupied) return 'occupied';
  return availability;
};

/* ---- Where the plan lies in the view, and how large it is there ---- */

let place = { x: 0, y: 0, scale: 1 };
/**
 * The scale at which the plan is as wide as the view. Zooming ranges from here to 10 above it.
 */
let leastScale = 1;

/** It can be pulled from the edge, so that no place on it stays under the buttons of the floors. */
const clamp = (offset, planSize, viewSize) => {
  // How far the plan's middle may lie from the view's, in pixels. In a view 400 wide the margin is
  // 64, so a plan 1000 wide can move by 300 + 64 = 364 either way. A plan 200 high in a view 800
  // high gets (800 - 200) / 2 = 300, which lets it travel as far as the view's edges.
  const margin = 0.16 * view.clientWidth;
  const free = Math.max((planSize - viewSize) / 2 + margin, (viewSize - planSize) / 2);
  return Math.min(Math.max(offset, -free), free);
};

/**
 * Gestures, wheel and `fit` all set `place` through here, which keeps it within its limits. The
 * zoom is limited first, because the room to move depends on the scaled size. In the transform the
 * offset stands before the scale, so it remains in screen pixels.
 */
const moveTo = ({ x, y, scale }) => {
  const zoom = Math.min(Math.max(scale, leastScale), leastScale + 10);
  place = {
    x: clamp(x, size.width * zoom, view.clientWidth),
    y: clamp(y, size.height * zoom, view.clientHeight),
    scale: zoom,
  };
  plan.style.transform = `translate(-50%, -50%) translate(${place.x}px, ${place.y}px) scale(${place.scale})`;
};

const fit = () => {
  // Without a size yet, dividing by 1 avoids an infinite scale.
  leastScale = view.clientWidth / (size.width || 1);
  moveTo({ x: 0, y: 0, scale: leastScale });
};

/** What lies under the point stays there. */
const zoomAt = (start, factor, point) => {
  // The scale is limited before the offset is worked out; otherwise the plan would slide on at the
  // end of the zoom. Example: with the plan centred and a point 100 right of the middle, doubling
  // gives an offset of (1 - 2) * 100 = -100. What lay 100 from the plan's middle now lies 200 from
  // it, and so still under the point.
  const scale = Math.min(Math.max(start.scale * factor, leastScale), leastScale + 10);
  const grown = scale / start.scale;
  const fromMiddle = { x: point.x - view.clientWidth / 2 - start.x, y: point.y - view.clientHeight / 2 - start.y };
  moveTo({ x: start.x + (1 - grown) * fromMiddle.x, y: start.y + (1 - grown) * fromMiddle.y, scale });
};

/**
 * The pointers now pressed, by their ids, in the order in which they came down.
 */
const fingers = new Map();
let gesture;
let hasMoved = false;

/**
 * The middle is the average of all fingers, but the distance is that between the first two; a
 * third finger only shifts the middle. One finger has the distance 1.
 */
const describe = () => {
  const points = [...fingers.values()];
  const sum = points.reduce((total, { x, y }) => ({ x: total.x + x, y: total.y + y }), { x: 0, y: 0 });
  const [first, second] = points;
  return {
    middle: { x: sum.x / points.length, y: sum.y / points.length },
    distance: second ? Math.hypot(second.x - first.x, second.y - first.y) : 1,
  };
};
/**
 * Called whenever a finger comes or goes, since the middle jumps then. Starting anew from the
 * current `place` keeps the plan from jumping with it.
 */
const begin = () => {
  gesture = fingers.size > 0 ? { place, ...describe() } : undefined;
};

view.addEventListener('pointerdown', ({ pointerId, clientX, clientY }) => {
  // Reset by the first finger only, and not on release: the click that follows a drag must still
  // find it true, so that it selects nothing.
  if (fingers.size === 0) hasMoved = false;
  fingers.set(pointerId, { x: clientX, y: clientY });
  begin();
});
// Listens on the window, so a finger that slides out of the view is still followed, and its
// release noticed.
addEventListener('pointermove', ({ pointerId, clientX, clientY }) => {
  if (!fingers.has(pointerId)) return;
  fingers.set(pointerId, { x: clientX, y: clientY });
  const { middle, distance } = describe();
  const way = { x: middle.x - gesture.middle.x, y: middle.y - gesture.middle.y };
  if (!hasMoved && fingers.size === 1 && Math.hypot(way.x, way.y) < 6) return; // a press may tremble
  hasMoved = true;
  // Counted from where the gesture began, not from the last move, so the limits that `moveTo`
  // applies don't add up along the way.
  const moved = { ...gesture.place, x: gesture.place.x + way.x, y: gesture.place.y + way.y };
  if (fingers.size === 1) moveTo(moved);
  else zoomAt(moved, distance / gesture.distance, middle);
});
for (const name of ['pointerup', 'pointercancel']) {
  addEventListener(name, ({ pointerId }) => {
    if (fingers.delete(pointerId)) begin();
  });
}
view.addEventListener(
  'wheel',
  (event) => {
    // Keeps the browser from scrolling or zooming the page itself; this works only because the
    // listener is registered as not passive.
    event.preventDefault();
    // The exponent makes opposite turns cancel out: a `deltaY` of 100 gives about 0.82, and -100
    // about 1.22. Browsers report a pinch on a trackpad as a wheel with `ctrlKey`, which gets the
    // stronger factor.
    zoomAt(place, Math.exp(-event.deltaY * (event.ctrlKey ? 0.01 : 0.002)), { x: event.clientX, y: event.clientY });
  },
  { passive: false },
);
addEventListener('resize', fit);

/* ---- What stands on the floor ---- */

const tellSelected = (item) => RNPostMessage(JSON.stringify({ name: 'map:resource_selected', data: item }));

/**
 * Updates the shapes in place instead of drawing them again. `selectedId` is kept so that a later
 * `drawItems` presses the same shape; undefined matches none and so clears the selection.
 */
const mark = (id) => {
  selectedId = id;
  for (const shape of plan.querySelectorAll('[role=button]')) {
    shape.setAttribute('aria-pressed', shape.dataset.id === id);
  }
};

/** Cuts a long name before it is too small to read. */
const drawName = (name, { x, y, width, height }) => {
  // Example: 30 letters on an item 100 by 50. The largest size is 14, fitting the name would take
  // 5.2, and the lower limit is 14 * 0.6 = 8.4. At 8.4 there is room for 18 characters, so 17
  // letters and the ellipsis are drawn.
  const largest = Math.min(height * 0.4, 14);
  const fontSize = Math.min(largest, Math.max((width * 0.9) / (name.length * 0.58), largest * 0.6));
  const most = Math.round((width * 0.9) / (fontSize * 0.58));
  const text = name.length > most ? `${name.slice(0, Math.max(most - 1, 1))}…` : name;
  return draw('text', { x, y: y + fontSize * 0.35, 'font-size': fontSize }, text);
};

const drawItem = (item) => {
  const { x = 0, y = 0, width = 0, height = 0, points, rotation } = item.mapLocation;
  const status = statusOf(item);
  const isTaken = status === 'booked' || status === 'occupied';
  const look = status ? (looks[isTaken ? 'booked' : status] ?? looks.closed) : spaceLook();
  const name = nameOf(item);
  const shape = draw('g', {
    role: 'button',
    tabindex: 0,
    'data-id': idOf(item),
    'aria-label': [name, STATUS_TEXTS[status]].filter(Boolean).join(', '),
    'aria-pressed': idOf(item) === selectedId,
    transform: `rotate(${rotation || 0} ${x} ${y})`,
  });
  // The outline must be the first child: the page's styles find it with `:first-child` to show
  // focus and selection. An empty `d` draws no stroke across items that are free.
  shape.append(
    points?.length
      ? draw('polygon', { ...look, points: points.map((point) => `${point.x},${point.y}`).join(' ') })
      : draw('rect', { ...look, x: x - width / 2, y: y - height / 2, width, height, rx: 4 }),
    draw('path', {
      d: isTaken ? `M${x - width / 2 + 4} ${y + height / 2 - 4}L${x + width / 2 - 4} ${y - height / 2 + 4}` : '',
      stroke: looks.booked.stroke,
      'stroke-opacity': 0.35,
    }),
    drawName(name, { x, y, width, height }),
  );
  const select = () => {
    mark(idOf(item));
    tellSelected(item);
  };
  shape.addEventListener('click', (event) => {
    // Otherwise the click would reach the view, whose listener would clear the selection just
    // made.
    event.stopPropagation();
    if (!hasMoved) select();
  });
  // An SVG group with the role of a button gets no clicks from the keyboard, so Enter and space
  // are handled here.
  shape.addEventListener('keydown', ({ key }) => {
    if (key === 'Enter' || key === ' ') select();
  });
  return shape;
};

const areaOf = ({ mapLocation }) => (mapLocation.width || 0) * (mapLocation.height || 0);

/**
 * Replaces all shapes at once. The largest come first, so that smaller ones lie above them and can
 * be pressed. Replacing removes the focused element, so its id is noted before and the new shape
 * with that id is focused after.
 */
const drawItems = () => {
  const focused = document.activeElement?.dataset?.id;
  const shown = items
    .filter((item) => item.mapLocation && levelOf(item) === level)
    .sort((one, other) => areaOf(other) - areaOf(one));
  document.getElementById('items').replaceChildren(...shown.map(drawItem));
  if (focused) plan.querySelector(`[data-id="${CSS.escape(focused)}"]`)?.focus();
};

/* ---- The floor ---- */

const addressOf = ({ fileId }) => {
  const id = encodeURIComponent(fileId);
  return `${API_SERVER}/download/CondoDocuments/${id}/original/${id}`;
};

/**
 * Loads the picture before it is drawn, which tells whether the address works and how large the
 * picture is.
 */
const readPicture = (address) =>
  new Promise((resolve, reject) => {
    const picture = new Image();
    picture.onload = () => resolve(picture);
    picture.onerror = reject;
    picture.src = address;
  });

/**
 * The `viewBox` equals the size, so one unit of an item's location is one unit of the plan. A new
 * size also resets zoom and position through `fit`.
 */
const setSize = ({ width, height }) => {
  size = { width, height };
  for (const [name, value] of Object.entries({ width, height, viewBox: `0 0 ${width} ${height}` })) {
    plan.setAttribute(name, value);
  }
  fit();
};

/** The floor whose drawing is on its way. */
let awaited;

/** The vector drawing if there is one, else the picture. */
const drawGround = async () => {
  // Remembers the floor across the waiting. `awaited` keeps a second call for the same floor from
  // loading it twice. When another floor was chosen meanwhile, the function returns without
  // clearing `awaited`, which may belong to the newer call. When no file could be loaded it is
  // cleared, so the next `setMapResources` tries again.
  const wanted = level;
  if (awaited === wanted || ground.hasChildNodes()) return;
  awaited = wanted;
  const { map, svg, displaySize } = FLOORS[wanted] ?? {};
  for (const file of [svg, map]) {
    const address = file?.fileId && addressOf(file);
    const picture = address && (await readPicture(address).catch(() => undefined));
    if (level !== wanted || ground.hasChildNodes()) return; // another floor was chosen meanwhile
    if (!picture) continue;
    if (!displaySize) setSize({ width: picture.naturalWidth, height: picture.naturalHeight });
    ground.append(draw('image', { href: address, width: '100%', height: '100%' }));
    break;
  }
  awaited = undefined;
};

/**
 * The level must change before `drawItems`, which picks the items by it. The old ground goes first
 * too, since `drawGround` does nothing while there is one.
 */
const showFloor = (wanted) => {
  if (level === wanted) return;
  level = wanted;
  selectedId = undefined;
  awaited = undefined;
  ground.replaceChildren();
  drawItems();
  const { displaySize } = FLOORS[level] ?? {};
  if (displaySize) setSize(displaySize);
  drawGround();
};

// A press beside the items clears the selection. `tellSelected` then has no item, and JSON leaves
// out the undefined `data`.
view.addEventListener('click', () => {
  if (hasMoved || !selectedId) return;
  mark(undefined);
  tellSelected();
});

window.setMapResources = (given) => {
  items = given;
  drawItems();
  if (level !== undefined) drawGround(); // it may have failed before
};

addEventListener('message', ({ data }) => {
  if (typeof data !== 'string') return;
  const { name, id, level: wanted } = JSON.parse(data);
  // Before the start no floor is known; it brings the selected one.
  if (name === 'map:goto_floor' && level !== undefined) showFloor(wanted);
  // Only marks the item and posts nothing back, as the choice came from the application.
  if (name === 'map:select_resource') mark(id);
});

/** Starts the page, once the application has set what it needs. */
window.test = () => {
  // The page's styles draw the outline of the selected item in this colour.
  document.documentElement.style.setProperty('--accent', ACCENT);
  showFloor(SELECTED_FLOOR);
};
