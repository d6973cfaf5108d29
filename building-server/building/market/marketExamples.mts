import type { WeekdayId } from '../../../src/core/dates/ranges.ts';
import type { MarketCategoryNode, MarketService } from '../../../src/screens/MarketPlace/service.ts';
import type { Picture } from '../pictures.mts';

interface Words {
  title: string;
  description: string;
  note?: string;
  /** Where it is collected, brought to, or paid. */
  place?: string;
}

type Offer = Omit<MarketService, '_id' | 'condoId' | 'title' | 'description' | 'note' | 'categories' | 'categoriesId'>;

export interface ServiceExample extends Offer {
  type: string;
  pictures?: Picture[];
  /** When it was last changed, in days before today; the newest are two days old. */
  age?: number;
  /** It is only for the people of this company. */
  company?: string;
  /** How many orders each slot takes, and how long it lasts in minutes. */
  slotPlaces?: number;
  slotLength?: number;
  /** So many days from today, or on the Monday after, it is closed for once. */
  closedIn?: number;
  /** Its description was written in the editor, not as markdown. */
  isRichText?: true;
  /** The kinds in which it is sold, each with its variants. */
  variants?: { label: Record<`value${string}`, string>; of: VariantExample[] }[];
  en: Words;
  fr: Words;
}

interface VariantExample extends Partial<Offer> {
  label: Required<Pick<MarketCategoryNode, 'valueEn' | 'valueFr'>> & MarketCategoryNode;
  en: string;
  fr: string;
}

export const serviceTypes = ['food', 'wellbeing', 'laundry', 'repairs', 'shop', 'reception'];

const workdays: WeekdayId[] = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday'];

const open = (days: WeekdayId[], slots: string) =>
  Object.fromEntries(days.map((day) => [day, slots.split(' ')])) as MarketService['openedDays'];

/** In the order in which the buildings show them. */
export const serviceExamples: ServiceExample[] = [
  {
    type: 'food',
    pictures: ['coffee', 'canteen'],
    age: 1,
    price: '8.50',
    vat: '20',
    unlimited_quantity: true,
    delivered_by_staff: true,
    use_time_slot: true,
    openedDays: open(workdays, '07:30 08:00 08:30 09:00 09:30 10:00'),
    slotPlaces: 6,
    slotLength: 30,
    closedIn: 9,
    allow_recurring_service: true,
    allowComment: true,
    canUseCredits: true,
    canUseCompanyTab: true,
    cancel_before_duration: 2,
    cancel_before_scale: 'hours',
    en: {
      title: 'Breakfast at your desk',
      description:
        'Warm croissants, fruit and **fresh coffee**, brought to your desk.\n\nTell us below if you would rather have tea, or if there is something that you don’t eat.',
    },
    fr: {
      title: 'Petit-déjeuner au bureau',
      description:
        'Croissants chauds, fruits et **café frais**, servis à votre bureau.\n\nDites-nous ci-dessous si vous préférez un thé ou s’il y a quelque chose que vous ne mangez pas.',
    },
  },
  {
    type: 'food',
    pictures: ['canteen', 'vegetables'],
    age: 4,
    multiple_article: true,
    pick_up: true,
    canUseCredits: true,
    canUseCompanyTab: true,
    variants: [
      {
        label: {
          valueEn: 'Warm',
          valueFr: 'Chaud',
          valueDe: 'Warm',
          valueEs: 'Caliente',
          valueIt: 'Caldo',
          valuePt: 'Quente',
        },
        of: [
          {
            label: {
              valueEn: 'Vegetable curry',
              valueFr: 'Curry de légumes',
              valueDe: 'Gemüsecurry',
              valueEs: 'Curry de verduras',
              valueIt: 'Curry di verdure',
              valuePt: 'Curry de legumes',
            },
            price: '9.50',
            unlimited_quantity: true,
            en: 'Chickpeas, squash and spinach with rice. Vegan.',
            fr: 'Pois chiches, courge et épinards avec du riz. Végane.',
          },
          {
            label: {
              valueEn: 'Lasagne',
              valueFr: 'Lasagnes',
              valueDe: 'Lasagne',
              valueEs: 'Lasaña',
              valueIt: 'Lasagne',
              valuePt: 'Lasanha',
            },
            price: '11.00',
            unlimited_quantity: false,
            quantity_available: '8',
            en: 'Baked this morning, with beef from the Dales.',
            fr: 'Cuites ce matin, au bœuf de la région.',
          },
        ],
      },
      {
        label: {
          valueEn: 'Cold',
          valueFr: 'Froid',
          valueDe: 'Kalt',
          valueEs: 'Frío',
          valueIt: 'Freddo',
          valuePt: 'Frio',
        },
        of: [
          {
            label: {
              valueEn: 'Salmon bowl',
              valueFr: 'Bol au saumon',
              valueDe: 'Lachs-Bowl',
              valueEs: 'Bol de salmón',
              valueIt: 'Bowl al salmone',
              valuePt: 'Bowl de salmão',
            },
            price: '12.80',
            unlimited_quantity: true,
            en: 'Smoked salmon, cucumber, beans and rice.',
            fr: 'Saumon fumé, concombre, fèves et riz.',
          },
          {
            label: {
              valueEn: 'Market salad',
              valueFr: 'Salade du marché',
              valueDe: 'Marktsalat',
              valueEs: 'Ensalada del mercado',
              valueIt: 'Insalata del mercato',
              valuePt: 'Salada da feira',
            },
            price: '7.90',
            unlimited_quantity: false,
            quantity_available: '0',
            en: 'Whatever the market had this morning.',
            fr: 'Selon l’arrivage du matin.',
          },
        ],
      },
    ],
    en: {
      title: 'Lunch boxes',
      description: 'Cooked in the canteen each morning, ready from half past eleven.',
      place: 'Canteen, ground floor',
    },
    fr: {
      title: 'Paniers-repas',
      description: 'Préparés chaque matin à la cantine, prêts dès onze heures et demie.',
      place: 'Cantine, rez-de-chaussée',
    },
  },
  {
    type: 'wellbeing',
    pictures: ['lounge'],
    age: 12,
    price: '20.00',
    vat: '20',
    unlimited_quantity: true,
    use_time_slot: true,
    openedDays: open(['tuesday', 'thursday', 'friday'], '10:00 10:30 11:00 14:00 14:30 15:00'),
    slotPlaces: 1,
    slotLength: 30,
    allow_recurring_service: true,
    canUseCredits: true,
    cancel_before_duration: 1,
    cancel_before_scale: 'days',
    pick_up: true,
    en: {
      title: 'Chair massage',
      description: 'Twenty minutes for neck, shoulders and back. You stay dressed, and nobody talks unless you do.',
      place: 'Quiet room, second floor',
    },
    fr: {
      title: 'Massage assis',
      description:
        'Vingt minutes pour la nuque, les épaules et le dos. On reste habillé, et en silence si vous le souhaitez.',
      place: 'Salle de repos, deuxième étage',
    },
  },
  {
    type: 'wellbeing',
    pictures: ['yoga', 'roofGarden'],
    age: 20,
    price: '0',
    unlimited_quantity: true,
    use_time_slot: true,
    openedDays: open(['monday', 'wednesday'], '07:45 12:15 18:00'),
    slotPlaces: 12,
    slotLength: 45,
    pick_up: true,
    en: {
      title: 'Yoga on the roof',
      description: 'A free class for every level. Mats are there; in the rain we move to the lounge.',
      place: 'Roof garden',
    },
    fr: {
      title: 'Yoga sur le toit',
      description:
        'Un cours gratuit pour tous les niveaux. Les tapis sont sur place ; s’il pleut, rendez-vous au salon.',
      place: 'Toit-terrasse',
    },
  },
  {
    type: 'laundry',
    pictures: ['laundry'],
    age: 30,
    price: '3.20',
    vat: '20',
    unlimited_quantity: true,
    drop_off: true,
    picked_up_by_staff: true,
    allowComment: true,
    canUseCredits: true,
    canUseCompanyTab: true,
    en: {
      title: 'Shirts washed and ironed',
      description: 'Back on a hanger within two working days. The price is for one shirt.',
      place: 'Reception desk',
    },
    fr: {
      title: 'Chemises lavées et repassées',
      description: 'Rendues sur cintre en deux jours ouvrés. Le prix s’entend par chemise.',
      place: 'Accueil',
    },
  },
  {
    type: 'repairs',
    pictures: ['bicycles', 'tools'],
    isRichText: true,
    age: 45,
    price: '25.00',
    vat: '20',
    unlimited_quantity: true,
    use_time_slot: true,
    openedDays: open(['wednesday', 'friday'], '09:00 10:00 11:00 14:00 15:00 16:00'),
    slotPlaces: 1,
    slotLength: 60,
    drop_off: true,
    allowComment: true,
    pay_outside_platform: true,
    cancel_before_duration: 3,
    cancel_before_scale: 'hours',
    en: {
      title: 'Bicycle service',
      description:
        'Our mechanic checks and sets:\n- the **brakes**\n- the gears\n- the tyres\nNew parts cost extra, and we ask before we fit them.',
      note: 'Please leave the key of your lock with the bicycle.',
      place: 'Bicycle room',
    },
    fr: {
      title: 'Révision de vélo',
      description:
        'Notre mécanicien contrôle et règle :\n- les **freins**\n- les vitesses\n- les pneus\nLes pièces sont en supplément, toujours avec votre accord.',
      note: 'Merci de laisser la clé de l’antivol avec le vélo.',
      place: 'Local à vélos',
    },
  },
  {
    type: 'shop',
    pictures: ['beehives'],
    age: 8,
    price: '6.00',
    vat: '0',
    unlimited_quantity: false,
    quantity_available: '14',
    pick_up: true,
    canUseCredits: true,
    en: {
      title: 'Honey from our roof',
      description: 'This year’s harvest from the four hives above your heads, in jars of 250 g.',
      place: 'Reception desk',
    },
    fr: {
      title: 'Miel de notre toit',
      description: 'La récolte de l’année, des quatre ruches au-dessus de vos têtes, en pots de 250 g.',
      place: 'Accueil',
    },
  },
  {
    type: 'shop',
    pictures: ['monitor'],
    age: 2,
    price: '45.00',
    vat: '20',
    unlimited_quantity: false,
    quantity_available: '1',
    delivered_by_staff: true,
    canUseCompanyTab: true,
    en: {
      title: 'Second-hand monitor',
      description: '24 inches, with stand and cables, tested by our technicians. One year of warranty.',
    },
    fr: {
      title: 'Écran d’occasion',
      description: '24 pouces, avec pied et câbles, testé par nos techniciens. Garanti un an.',
    },
  },
  {
    type: 'food',
    pictures: ['cake'],
    age: 6,
    price: '28.00',
    vat: '20',
    unlimited_quantity: false,
    quantity_available: '0',
    pick_up: true,
    allowComment: true,
    en: {
      title: 'Birthday cake',
      description: 'Lemon or chocolate, for ten people. We write on it whatever you like.',
      place: 'Canteen, ground floor',
    },
    fr: {
      title: 'Gâteau d’anniversaire',
      description: 'Citron ou chocolat, pour dix personnes. On y écrit ce que vous voulez.',
      place: 'Cantine, rez-de-chaussée',
    },
  },
  {
    type: 'reception',
    pictures: ['umbrella'],
    age: 60,
    price: '0.00',
    unlimited_quantity: false,
    quantity_available: '9',
    pick_up: true,
    en: {
      title: 'Borrow an umbrella',
      description: 'Free, and large enough for two. Please bring it back when the sun is out.',
      place: 'Reception desk',
    },
    fr: {
      title: 'Emprunter un parapluie',
      description: 'Gratuit, et assez grand pour deux. Merci de le rapporter au retour du soleil.',
      place: 'Accueil',
    },
  },
  {
    type: 'reception',
    pictures: ['parcels'],
    age: 33,
    price: '4.90',
    vat: '20',
    unlimited_quantity: true,
    drop_off: true,
    picked_up_by_staff: true,
    allowComment: true,
    pay_outside_platform: true,
    en: {
      title: 'Send a parcel',
      description: 'Up to 5 kg within the country. We weigh it, label it and hand it over the same day.',
      place: 'Reception desk',
    },
    fr: {
      title: 'Envoyer un colis',
      description: 'Jusqu’à 5 kg dans le pays. Nous le pesons, l’étiquetons et le remettons le jour même.',
      place: 'Accueil',
    },
  },
  {
    type: 'food',
    pictures: ['vegetables'],
    age: 15,
    isThirdParty: true,
    link_third_party: '/greenfield',
    en: {
      title: 'Greenfield vegetable box',
      description: 'Whatever is ripe, from a farm one hour away. The farm takes your order and brings it on Thursdays.',
    },
    fr: {
      title: 'Panier de légumes Greenfield',
      description: 'Ce qui est mûr, d’une ferme à une heure d’ici. La ferme prend votre commande et livre le jeudi.',
    },
  },
  {
    type: 'reception',
    pictures: ['meetingRoom'],
    age: 10,
    company: 'Aldergate Insurance',
    price: '18.00',
    vat: '20',
    unlimited_quantity: true,
    delivered_by_staff: true,
    allowComment: true,
    canUseCompanyTab: true,
    use_time_slot: true,
    openedDays: open(workdays, '09:00 10:30 13:00 14:30 16:00'),
    slotPlaces: 3,
    slotLength: 60,
    cancel_before_duration: 4,
    cancel_before_scale: 'hours',
    en: {
      title: 'Tea for your meeting',
      description: 'Tea, coffee and biscuits for six, set up in your meeting room. For Aldergate Insurance only.',
    },
    fr: {
      title: 'Thé pour votre réunion',
      description:
        'Thé, café et biscuits pour six, servis dans votre salle. Réservé aux équipes d’Aldergate Insurance.',
    },
  },
];
