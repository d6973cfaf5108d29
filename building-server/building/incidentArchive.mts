import type { IncidentKind } from './incidentOffers.mts';

/** One of a long list: its kind, its title, and where it is. */
type Line = [kind: IncidentKind, title: string, place: string];

/** What a large building has had in the last months, from the newest, by what became of it. */
export const incidentArchive: { status: 0 | 1 | 2 | 3; lines: Line[] }[] = [
  {
    status: 0,
    lines: [
      ['heating', 'Radiator knocks at night', 'Third floor'],
      ['light', 'Flickering lamp above the letter boxes', 'Entrance'],
      ['access', 'Gate opens only at the second try', 'Lock Street'],
      ['cleaning', 'Sticky floor in the bin room', 'Basement'],
      ['water', 'Puddle under the boiler', 'Boiler room'],
      ['furniture', 'Bench without a back rest', 'Yard'],
      ['lift', 'Button for the second floor is stuck', 'North lift'],
      ['access', 'Door handle turns without end', 'Second floor'],
      ['light', 'No light behind the bicycle racks', 'Bike room'],
      ['water', 'Toilet keeps running', 'Ground floor'],
      ['heating', 'Draught through the staircase window', 'South staircase'],
      ['cleaning', 'Leaves block the drain', 'Yard'],
    ],
  },
  {
    status: 1,
    lines: [
      ['access', 'Intercom rings at the wrong flat', 'Entrance'],
      ['water', 'Low pressure on the top floor', 'Fourth floor'],
      ['light', 'Emergency lamp beeps', 'North staircase'],
      ['heating', 'Meeting room stays at fifteen degrees', 'First floor'],
      ['lift', 'Mirror has come loose', 'South lift'],
      ['furniture', 'Locker door hangs by one hinge', 'Changing room'],
      ['cleaning', 'Paint on the entrance steps', 'Lock Street'],
      ['access', 'Badge reader needs three tries', 'Car park'],
      ['water', 'Gutter drips onto the benches', 'Yard'],
      ['light', 'Timer switches off after ten seconds', 'Basement'],
      ['heating', 'Ventilation hums on one note', 'Second floor'],
    ],
  },
  {
    status: 2,
    lines: [
      ['water', 'Frozen tap in the yard', 'Yard'],
      ['lift', 'Lift calls its engineer by itself', 'North lift'],
      ['access', 'Lost key broke off in the lock', 'Boiler room'],
      ['light', 'Lamp post leans towards the canal', 'Towpath'],
      ['heating', 'No heating on Monday morning', 'Whole building'],
      ['furniture', 'Notice board fell off the wall', 'Entrance'],
      ['cleaning', 'Broken glass beside the slide', 'Playground'],
      ['water', 'Washing machine runs over', 'Laundry'],
      ['access', 'Garage door stops halfway', 'Car park'],
      ['light', 'Dark stairs after the storm', 'South staircase'],
      ['cleaning', 'Smell from the drain', 'Laundry'],
    ],
  },
  {
    status: 3,
    lines: [
      ['cleaning', 'Pigeons on the roof', 'Roof'],
      ['furniture', 'More chairs for the terrace', 'Terrace'],
      ['light', 'The moon is too bright in my room', 'Third floor'],
      ['access', 'Door should open by itself', 'First floor'],
      ['heating', 'Too warm in August', 'Fourth floor'],
      ['water', 'Canal water is brown', 'Towpath'],
      ['lift', 'Lift music, please', 'South lift'],
      ['cleaning', 'Neighbour hangs washing on the balcony', 'Second floor'],
      ['furniture', 'Sofa doesn’t fit through the door', 'First floor'],
      ['access', 'My second key for the roof', 'Roof'],
      ['light', 'Different colour for the hall lamps', 'Entrance'],
    ],
  },
];
