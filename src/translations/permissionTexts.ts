import type { Languages, Locale } from './row';

const calendar = {
  en: 'To add your bookings and events to your calendar.',
  fr: 'Pour ajouter vos réservations et événements à votre calendrier.',
  it: 'Per aggiungere prenotazioni ed eventi al calendario.',
  es: 'Para añadir sus reservas y eventos a su calendario.',
  de: 'Um Ihre Buchungen und Veranstaltungen in Ihren Kalender einzutragen.',
  pt: 'Para adicionar suas reservas e eventos ao seu calendário.',
};

/** By an iPhone's own names for its permissions. */
const rows: Readonly<Record<string, Languages<string>>> = {
  NSBluetoothAlwaysUsageDescription: {
    en: 'To open doors, and to find the rooms around you.',
    fr: 'Pour ouvrir les portes et trouver les salles autour de vous.',
    it: 'Per aprire le porte e trovare le sale nelle vicinanze.',
    es: 'Para abrir las puertas y encontrar las salas cercanas.',
    de: 'Um Türen zu öffnen und die Räume in Ihrer Nähe zu finden.',
    pt: 'Para abrir as portas e encontrar as salas próximas.',
  },
  NSCalendarsUsageDescription: calendar,
  NSCalendarsWriteOnlyAccessUsageDescription: calendar,
  NSCameraUsageDescription: {
    en: 'To take pictures that you share in your building, and to scan codes.',
    fr: 'Pour prendre les photos que vous partagez dans votre bâtiment et scanner des codes.',
    it: "Per scattare le foto da condividere nell'edificio e scansionare codici.",
    es: 'Para hacer las fotos que comparte en su edificio y escanear códigos.',
    de: 'Um Bilder aufzunehmen, die Sie in Ihrem Gebäude teilen, und um Codes zu scannen.',
    pt: 'Para tirar as fotos que você compartilha no seu edifício e ler códigos.',
  },
  NSContactsUsageDescription: {
    en: 'To invite people from your address book.',
    fr: 'Pour inviter des personnes de votre carnet d’adresses.',
    it: 'Per invitare persone dalla rubrica.',
    es: 'Para invitar a personas de su agenda.',
    de: 'Um Personen aus Ihrem Adressbuch einzuladen.',
    pt: 'Para convidar pessoas da sua lista de contatos.',
  },
  NSLocalNetworkUsageDescription: {
    en: 'To control the room that you are in.',
    fr: 'Pour régler la salle où vous vous trouvez.',
    it: 'Per regolare la sala in cui ci si trova.',
    es: 'Para controlar la sala en la que se encuentra.',
    de: 'Um den Raum zu steuern, in dem Sie sich befinden.',
    pt: 'Para controlar a sala em que você está.',
  },
  NSLocationAlwaysAndWhenInUseUsageDescription: {
    en: 'To open the doors around you while your phone is in your pocket.',
    fr: 'Pour ouvrir les portes autour de vous pendant que votre téléphone est dans votre poche.',
    it: 'Per aprire le porte nelle vicinanze mentre il telefono è in tasca.',
    es: 'Para abrir las puertas cercanas mientras lleva el teléfono en el bolsillo.',
    de: 'Um die Türen in Ihrer Nähe zu öffnen, während Ihr Telefon in der Tasche ist.',
    pt: 'Para abrir as portas próximas enquanto o telefone está no seu bolso.',
  },
  NSLocationWhenInUseUsageDescription: {
    en: 'To find the doors and rooms around you.',
    fr: 'Pour trouver les portes et les salles autour de vous.',
    it: 'Per trovare le porte e le sale nelle vicinanze.',
    es: 'Para encontrar las puertas y salas cercanas.',
    de: 'Um die Türen und Räume in Ihrer Nähe zu finden.',
    pt: 'Para encontrar as portas e salas próximas.',
  },
  NSMicrophoneUsageDescription: {
    en: 'To record the sound of films that you share in your building.',
    fr: 'Pour enregistrer le son des vidéos que vous partagez dans votre bâtiment.',
    it: "Per registrare l'audio dei video da condividere nell'edificio.",
    es: 'Para grabar el sonido de los vídeos que comparte en su edificio.',
    de: 'Um den Ton der Videos aufzunehmen, die Sie in Ihrem Gebäude teilen.',
    pt: 'Para gravar o som dos vídeos que você compartilha no seu edifício.',
  },
  NSPhotoLibraryAddUsageDescription: {
    en: 'To save pictures of your building among your photos.',
    fr: 'Pour enregistrer des images de votre bâtiment dans vos photos.',
    it: "Per salvare le immagini dell'edificio tra le foto.",
    es: 'Para guardar imágenes de su edificio en sus fotos.',
    de: 'Um Bilder aus Ihrem Gebäude in Ihren Fotos zu sichern.',
    pt: 'Para salvar imagens do seu edifício nas suas fotos.',
  },
  NSPhotoLibraryUsageDescription: {
    en: 'To choose pictures that you share in your building.',
    fr: 'Pour choisir les images que vous partagez dans votre bâtiment.',
    it: "Per scegliere le immagini da condividere nell'edificio.",
    es: 'Para elegir las imágenes que comparte en su edificio.',
    de: 'Um Bilder auszuwählen, die Sie in Ihrem Gebäude teilen.',
    pt: 'Para escolher as imagens que você compartilha no seu edifício.',
  },
  NFCReaderUsageDescription: {
    en: 'To open doors with your phone.',
    fr: 'Pour ouvrir les portes avec votre téléphone.',
    it: 'Per aprire le porte con il telefono.',
    es: 'Para abrir las puertas con su teléfono.',
    de: 'Um Türen mit Ihrem Telefon zu öffnen.',
    pt: 'Para abrir as portas com o seu telefone.',
  },
};

const textsIn = (locale: Locale) =>
  Object.fromEntries(Object.entries(rows).map(([name, row]) => [name, row[locale] ?? row.en]));

/**
 * What an iPhone says below its own questions for a permission, by its names for our languages: its plain English is
 * American. The texts are written into the native project, so the application itself doesn't load them.
 */
export const permissionTexts = {
  en: textsIn('en-US'),
  'en-GB': textsIn('en'),
  fr: textsIn('fr'),
  it: textsIn('it'),
  es: textsIn('es'),
  de: textsIn('de'),
  pt: textsIn('pt'),
};
