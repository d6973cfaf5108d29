/*
 * Decides which form fields and documents apply when a building invites guests. The papers are
 * written as PDF files once, when the module loads, and handed to the file store; the settings
 * refer to them as attachments. A building with a Proxyclick integration gets the variant without
 * documents, any other the usual one.
 */
import { attach } from '../attachments.mts';
import type { Building } from '../building.mts';
import { integrations } from '../condos.mts';
import { files, type StoredFile } from '../files.mts';
import { idOf } from '../ids.mts';
import { writePdf } from '../pdf.mts';

/** What a house sends to its guests. */
const papers = [
  {
    name: 'House rules',
    mandatory: true,
    lines: [
      'Wear your badge where it can be seen.',
      'Your host accompanies you upstairs.',
      'When the bell rings: out.',
    ],
  },
  {
    name: 'How to find us',
    mandatory: false,
    lines: ['From the station, follow the canal.', 'The entrance is under the big clock.'],
  },
].map(({ name, mandatory, lines }) => {
  // The id derives from the name, so renaming a paper gives its file another id.
  const file: StoredFile = {
    _id: idOf(`guest paper ${name}`),
    name: `${name}.pdf`,
    mime: 'application/pdf',
    content: writePdf([[name, ...lines]]),
  };
  return { name, mandatory, file };
});
files.bring(() => papers.map(({ file }) => file));

const field = { isEnabled: true, isMandatory: false };
const mandatory = { isEnabled: true, isMandatory: true };

/**
 * Each document keeps its name and mandatory flag, while an attachment takes the place of the file
 * itself.
 */
const usual = {
  documents: papers.map(({ file, ...paper }) => ({ ...paper, attachment: attach('documents', file) })),
  guestFields: {
    guestType: { ...field, values: ['External', 'Supplier'] },
    language: field,
    phone: field,
    email: mandatory,
  },
  visitFields: { parking: field, licensePlate: mandatory, lunch: field },
};

/** The system that receives the guests there sends them their documents itself, and greets them in their language. */
const withSystem = {
  ...usual,
  documents: [],
  guestFields: {
    ...usual.guestFields,
    guestType: { isEnabled: false, isMandatory: false, values: [] },
    language: { ...mandatory, defaultValue: 'en' },
  },
};

const proxyClick = 'proxyClickIntegration';

/** The outside systems that receive the guests of a building. */
export const guestSystemsOf = (building: Building, condoId: string) =>
  building
    .list(integrations)
    .filter((one) => one.condoId === condoId && one.integrationId === proxyClick)
    .map(({ integrationId }) => ({ _id: integrationId, name: 'Proxyclick' }));

/**
 * Both settings are single objects shared by all buildings, so a caller that changed one would
 * change it for every building that uses it.
 */
export const guestSettingsOf = (building: Building, condoId: string) =>
  guestSystemsOf(building, condoId).length > 0 ? withSystem : usual;
