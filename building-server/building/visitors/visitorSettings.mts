/*
 * Builds the two sets of questions that a building can put to its visitors: a usual one, and a
 * larger one that starts from the usual visitor fields and adds others. `visitorSettingsOf` gives
 * the larger set for one building's id and the usual set for every other id. Both are built once,
 * when the module loads, and handed out by reference, so changing a list in place would change it
 * for every caller.
 */
import { idOf } from '../ids.mts';

type FieldType = 'text' | 'select' | 'boolean' | 'phone' | 'email' | 'language';

interface Field {
  _id: string;
  name: string;
  fieldType: FieldType;
  isMandatory: boolean;
  isEnabled: boolean;
  /** Known to the application, which has its name in all languages. */
  isDefault: boolean;
  /** What can be chosen. */
  values: string[];
  defaultValue?: string;
}

/**
 * The name is the id as well, and visitors' values are filled in and looked up under it, as with
 * "firstName": renamed here alone, a field would lose its value.
 */
const known = (name: string, fieldType: FieldType, isMandatory = false): Field => ({
  _id: name,
  name,
  fieldType,
  isMandatory,
  isEnabled: true,
  isDefault: true,
  values: [],
});

/**
 * `more` is spread last and wins over what `known` sets. The id comes from the name, so a new name
 * also means a new id.
 */
const own = (name: string, fieldType: FieldType, more: Partial<Field> = {}): Field => ({
  ...known(name, fieldType),
  _id: idOf(`visit field ${name}`),
  isDefault: false,
  ...more,
});

const usual = {
  visitorFields: [
    known('firstName', 'text', true),
    known('lastName', 'text', true),
    known('email', 'email', true),
    known('phone', 'phone'),
    known('company', 'text'),
    known('language', 'language'),
  ],
  visitsFields: [] as Field[],
};

/** Where reception wants to know more. */
const thorough: typeof usual = {
  visitorFields: [
    ...usual.visitorFields,
    own('Pièce d’identité', 'select', {
      values: ['Carte d’identité', 'Passeport', 'Permis de conduire'],
      defaultValue: 'Carte d’identité',
      isMandatory: true,
    }),
    own('Accès sans marches', 'boolean'),
    own('Fonction', 'text', { isEnabled: false }),
  ],
  visitsFields: [
    own('Motif de la visite', 'text', { isMandatory: true }),
    own('Entrée', 'select', { values: ['Quai Rambaud', 'Cour'] }),
    own('Matériel à monter', 'boolean'),
    own('Téléphone du chauffeur', 'phone'),
    own('Langue de l’accueil', 'language'),
    own('E-mail de l’accompagnant', 'email', { isEnabled: false }),
  ],
};

/** What a building asks about its visitors and their visits. */
export const visitorSettingsOf = (condoId: string) => (condoId === idOf('Quai Lumière') ? thorough : usual);
