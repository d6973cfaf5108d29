/** Something to order. Its kind says whether the form asks for a quantity, for a day and an hour, or for neither. */
export interface ConciergeProduct {
  /**
   * `layOut` makes the entry's id from the parent's id and this name. Two neighbours with the same
   * name would therefore share an id, and a new name means a new id. The name is also copied into
   * each order.
   */
  name: string;
  /**
   * `orderAtConcierge` accepts a quantity other than 1 only for `quantity`. A `slot` must come
   * with a start that `findSlots` still offers, which becomes the appointment; `simple` needs
   * neither.
   */
  kind: 'quantity' | 'slot' | 'simple';
  /** With the tax, in euros. */
  price: number;
  /**
   * Travels inside the entry's `product`; `layOut` copies only the name and the price to the entry
   * itself.
   */
  comment: string;
  /** Why nobody can book it at present. */
  closed?: string;
}

/** A service, or a category in it. */
export interface ConciergeCategory {
  /**
   * Goes into the ids of everything below as well, since each id is built on its parent's:
   * renaming a service changes the id of every category and product in it.
   */
  name: string;
  /** From what price on there is something in it. */
  price?: number;
  /**
   * `layOut` tells a category from a product by the presence of this member, so a category needs
   * it even when empty, and a product must not have one. Categories can be nested to any depth,
   * and each is listed before what lies in it.
   */
  inside: (ConciergeCategory | ConciergeProduct)[];
}

/**
 * One whole offer in one language. `layOut` turns only the services into rows; the desk stays
 * outside that table.
 */
interface ConciergeExample {
  /**
   * The hours are plain text for reading. `findSlots` takes its times from `openHours`, so a
   * change here moves no slot that can be booked.
   */
  desk: { hours: string[]; place: string; phone: string };
  /**
   * Each of these becomes an entry without a parent that is its own service, and everything below
   * inherits its id as `serviceId`. The seated massage, for instance, lies in Massages, then
   * Treatments, then Wellbeing, and its `serviceId` is that of Wellbeing.
   */
  services: ConciergeCategory[];
}

/**
 * `pastOrders` finds its products by kind and price, taking the first match in the order written
 * here: `slot` at 24, `quantity` at 28, `simple` at 0 and `quantity` at 3.9. If such a price
 * changes, the past order that relies on it drops out without an error, and an earlier product
 * with the same pair would take its place. The shirt at 3.9, ordered five times, gives a total of
 * 19.5. `conciergeExampleOf` hands out this same object on each call, so it must not be changed in
 * place.
 */
const french: ConciergeExample = {
  desk: {
    hours: ['Du lundi au jeudi : 8h30 - 19h', 'Le vendredi : 8h30 - 18h'],
    place: 'Rez-de-chaussée, à gauche de l’accueil',
    phone: '04 72 00 46 20',
  },
  services: [
    {
      name: 'Bien-être',
      inside: [
        {
          name: 'Soins',
          inside: [
            {
              name: 'Massages',
              inside: [
                {
                  name: 'Massage assis',
                  kind: 'slot',
                  price: 24,
                  comment:
                    'Vingt minutes pour la nuque, les épaules et le dos, habillé, dans la salle calme du 2e étage.',
                },
                {
                  name: 'Réflexologie plantaire',
                  kind: 'slot',
                  price: 42,
                  comment: 'Quarante minutes avec Inès, réflexologue diplômée.',
                },
                {
                  name: 'Shiatsu',
                  kind: 'slot',
                  price: 48,
                  comment: 'Une séance sur futon, avec des vêtements souples.',
                  closed: 'Notre praticien est en formation. Les séances reprennent le mois prochain.',
                },
              ],
            },
            {
              name: 'Mains',
              inside: [
                {
                  name: 'Manucure express',
                  kind: 'slot',
                  price: 19.5,
                  comment: 'Limage, soin des cuticules et massage des mains.',
                },
              ],
            },
          ],
        },
        {
          name: 'Coiffure',
          inside: [
            {
              name: 'Coupe courte',
              kind: 'slot',
              price: 29,
              comment: 'Le salon s’installe chez nous le mardi et le jeudi.',
            },
          ],
        },
      ],
    },
    {
      name: 'Pressing et retouches',
      inside: [
        {
          name: 'Pressing',
          inside: [
            {
              name: 'Chemise lavée et repassée',
              kind: 'quantity',
              price: 3.9,
              comment: 'Déposée avant 10h, rendue le lendemain sur cintre.',
            },
            {
              name: 'Costume deux pièces',
              kind: 'quantity',
              price: 16.5,
              comment: 'Nettoyage à sec, rendu sous trois jours.',
            },
          ],
        },
        {
          name: 'Retouches',
          inside: [
            {
              name: 'Ourlet de pantalon',
              kind: 'quantity',
              price: 12,
              comment: 'Épinglé au comptoir, prêt en 48 heures.',
            },
          ],
        },
      ],
    },
    {
      name: 'Fleurs et cadeaux',
      inside: [
        {
          name: 'Bouquet de saison',
          kind: 'quantity',
          price: 28,
          comment: 'Composé le matin même, à retirer dès 16h.',
        },
        {
          name: 'Idée cadeau',
          kind: 'simple',
          price: 0,
          comment: 'Dites-nous pour qui : nous vous proposons trois idées dans la journée.',
        },
      ],
    },
    {
      name: 'Lavage de voiture',
      price: 35,
      inside: [
        {
          name: 'Lavage sans eau',
          kind: 'simple',
          price: 35,
          comment: 'À votre place de parking, pendant que vous travaillez. Laissez les clés au comptoir.',
        },
      ],
    },
  ],
};

/**
 * Serves every country code other than `FR`, and a building that has none. It needn't mirror the
 * French offer, and has no foot reflexology or manicure, but it must keep the four pairs of kind
 * and price that `pastOrders` looks for. Ids come from names, so the same product has different
 * ids in the two languages.
 */
const english: ConciergeExample = {
  desk: {
    hours: ['Monday to Thursday: 8:30 - 19:00', 'Friday: 8:30 - 18:00'],
    place: 'Ground floor, beside the reception',
    phone: '0117 496 0120',
  },
  services: [
    {
      name: 'Wellbeing',
      inside: [
        {
          name: 'Treatments',
          inside: [
            {
              name: 'Massages',
              inside: [
                {
                  name: 'Seated massage',
                  kind: 'slot',
                  price: 24,
                  comment:
                    'Twenty minutes for neck, shoulders and back, dressed, in the quiet room on the second floor.',
                },
                {
                  name: 'Shiatsu',
                  kind: 'slot',
                  price: 48,
                  comment: 'A session on a futon, in loose clothes.',
                  closed: 'Our practitioner is away on a course. Sessions begin again next month.',
                },
              ],
            },
          ],
        },
        {
          name: 'Hairdresser',
          inside: [{ name: 'Short cut', kind: 'slot', price: 29, comment: 'The salon comes to us twice a week.' }],
        },
      ],
    },
    {
      name: 'Dry cleaning and repairs',
      inside: [
        {
          name: 'Dry cleaning',
          inside: [
            {
              name: 'Shirt, washed and ironed',
              kind: 'quantity',
              price: 3.9,
              comment: 'Leave it before 10:00, and have it back on a hanger the next day.',
            },
            { name: 'Two-piece suit', kind: 'quantity', price: 16.5, comment: 'Dry cleaned within three days.' },
          ],
        },
        {
          name: 'Repairs',
          inside: [
            { name: 'Trouser hem', kind: 'quantity', price: 12, comment: 'Pinned at the desk, ready in two days.' },
          ],
        },
      ],
    },
    {
      name: 'Flowers and presents',
      inside: [
        {
          name: 'Bunch of the season',
          kind: 'quantity',
          price: 28,
          comment: 'Made in the morning, yours from 16:00 on.',
        },
        {
          name: 'An idea for a present',
          kind: 'simple',
          price: 0,
          comment: 'Tell us whom it is for, and you have three ideas the same day.',
        },
      ],
    },
    {
      name: 'Car wash',
      price: 35,
      inside: [
        {
          name: 'Wash without water',
          kind: 'simple',
          price: 35,
          comment: 'In your parking space, while you work. Leave the keys at the desk.',
        },
      ],
    },
  ],
};

/** What the concierge offers in a country, and where its desk is. */
export const conciergeExampleOf = (countryIso?: string) => (countryIso === 'FR' ? french : english);
