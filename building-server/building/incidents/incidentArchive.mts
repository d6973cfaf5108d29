import type { IncidentArea, IncidentKind } from './incidentOffers.mts';

/** One of a long list: its kind, its title, and where it is. */
type Line = [kind: IncidentKind, area: IncidentArea, title: string, place: string];

/** What a large building has had in the last months, from the newest, by what became of it. */
export const incidentArchive: { status: 0 | 1 | 2 | 3; lines: Line[] }[] = [
  {
    status: 0,
    lines: [
      ['heating', 'office', 'Radiator knocks at night', 'Third floor'],
      ['light', 'corridor', 'Flickering lamp above the letter boxes', 'Entrance'],
      ['access', 'outside', 'Gate opens only at the second try', 'Lock Street'],
      ['cleaning', 'office', 'Sticky floor in the bin room', 'Basement'],
      ['water', 'office', 'Puddle under the boiler', 'Boiler room'],
      ['furniture', 'outside', 'Bench without a back rest', 'Yard'],
      ['lift', 'corridor', 'Button for the second floor is stuck', 'North lift'],
      ['access', 'corridor', 'Door handle turns without end', 'Second floor'],
      ['light', 'office', 'No light behind the bicycle racks', 'Bike room'],
      ['water', 'washroom', 'Toilet keeps running', 'Ground floor'],
      ['heating', 'corridor', 'Draught through the staircase window', 'South staircase'],
      ['cleaning', 'outside', 'Leaves block the drain', 'Yard'],
    ],
  },
  {
    status: 1,
    lines: [
      ['access', 'corridor', 'Intercom rings at the wrong flat', 'Entrance'],
      ['water', 'washroom', 'Low pressure on the top floor', 'Fourth floor'],
      ['light', 'corridor', 'Emergency lamp beeps', 'North staircase'],
      ['heating', 'office', 'Meeting room stays at fifteen degrees', 'First floor'],
      ['lift', 'corridor', 'Mirror has come loose', 'South lift'],
      ['furniture', 'washroom', 'Locker door hangs by one hinge', 'Changing room'],
      ['cleaning', 'outside', 'Paint on the entrance steps', 'Lock Street'],
      ['access', 'carPark', 'Badge reader needs three tries', 'Car park'],
      ['water', 'outside', 'Gutter drips onto the benches', 'Yard'],
      ['light', 'corridor', 'Timer switches off after ten seconds', 'Basement'],
      ['heating', 'office', 'Ventilation hums on one note', 'Second floor'],
    ],
  },
  {
    status: 2,
    lines: [
      ['water', 'outside', 'Frozen tap in the yard', 'Yard'],
      ['lift', 'corridor', 'Lift calls its engineer by itself', 'North lift'],
      ['access', 'office', 'Lost key broke off in the lock', 'Boiler room'],
      ['light', 'outside', 'Lamp post leans towards the canal', 'Towpath'],
      ['heating', 'office', 'No heating on Monday morning', 'Whole building'],
      ['furniture', 'corridor', 'Notice board fell off the wall', 'Entrance'],
      ['cleaning', 'outside', 'Broken glass beside the slide', 'Playground'],
      ['water', 'washroom', 'Washing machine runs over', 'Laundry'],
      ['access', 'carPark', 'Garage door stops halfway', 'Car park'],
      ['light', 'corridor', 'Dark stairs after the storm', 'South staircase'],
      ['cleaning', 'washroom', 'Smell from the drain', 'Laundry'],
    ],
  },
  {
    status: 3,
    lines: [
      ['cleaning', 'outside', 'Pigeons on the roof', 'Roof'],
      ['furniture', 'outside', 'More chairs for the terrace', 'Terrace'],
      ['light', 'office', 'The moon is too bright in my room', 'Third floor'],
      ['access', 'corridor', 'Door should open by itself', 'First floor'],
      ['heating', 'office', 'Too warm in August', 'Fourth floor'],
      ['water', 'outside', 'Canal water is brown', 'Towpath'],
      ['lift', 'corridor', 'Lift music, please', 'South lift'],
      ['cleaning', 'outside', 'Neighbour hangs washing on the balcony', 'Second floor'],
      ['furniture', 'office', 'Sofa doesn’t fit through the door', 'First floor'],
      ['access', 'outside', 'My second key for the roof', 'Roof'],
      ['light', 'corridor', 'Different colour for the hall lamps', 'Entrance'],
    ],
  },
];
