import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  buildSchema,
  type DefinitionNode,
  type DocumentNode,
  Kind,
  parse,
  print,
  specifiedRules,
  validate,
} from 'graphql';
import * as catalogue from '.';

const { graphql, ...values } = catalogue;
const documents = Object.entries(values).filter((entry): entry is [string, DocumentNode] => 'kind' in entry[1]);
const sources = globSync('documents/**/*.graphql', { cwd: __dirname }).map((file) =>
  parse(readFileSync(join(__dirname, file), 'utf8'), { noLocation: true }),
);
const nameOf = (definition?: DefinitionNode) =>
  definition?.kind === Kind.FRAGMENT_DEFINITION || definition?.kind === Kind.OPERATION_DEFINITION
    ? definition.name?.value
    : undefined;
/** The document, and the hooks of an operation. */
const countExports = (definition: DefinitionNode) =>
  definition.kind === Kind.OPERATION_DEFINITION ? { query: 3, mutation: 2, subscription: 2 }[definition.operation] : 1;
const carriedBy = (document: DocumentNode) => document.definitions.slice(1).map(nameOf);

test('every definition of the sources is exported with its hooks', () => {
  const definitions = sources.flatMap((source) => source.definitions);
  const written = definitions.map(print);
  expect(documents.map(([, { definitions }]) => print(definitions[0] as DefinitionNode)).sort()).toEqual(
    written.sort(),
  );
  expect(Object.keys(values)).toHaveLength(definitions.reduce((sum, definition) => sum + countExports(definition), 0));
  expect(values).toHaveProperty('UsersPaymentsVatTypeFragmentDoc');
  expect(values).toHaveProperty('useNewForumPostSubSubscription');
});

test('every document is complete and holds each fragment once', () => {
  const schema = buildSchema(readFileSync(join(__dirname, 'schema.graphql'), 'utf8'));
  const rules = specifiedRules.filter(({ name }) => name !== 'NoUnusedFragmentsRule');
  const faults = documents.flatMap(([name, document]) =>
    validate(schema, document, rules).map(({ message }) => `${name}: ${message}`),
  );
  expect(faults).toEqual([]);
});

test('a document carries its fragments behind those that they spread', () => {
  expect(carriedBy(values.ForumCardFragmentDoc)).toEqual([
    'AvatarImage',
    'FileAttachment',
    'ForumPollPreview',
    'CardHeaderUser',
  ]);
  expect(carriedBy(values.GetForumListDocument)).toEqual([
    'FileAttachment',
    'ForumPollPreview',
    'AvatarImage',
    'CardHeaderUser',
    'ForumCard',
  ]);
});

test('a source text gives its first document, any other text nothing', () => {
  const { GetForumListDocument, NewForumPostSubDocument } = values;
  const [list, subscription] = [GetForumListDocument, NewForumPostSubDocument].map(({ definitions }) =>
    print(definitions[0] as DefinitionNode),
  );
  expect(graphql(`${list}\n\n${subscription}`)).toBe(GetForumListDocument);
  expect(graphql(`${list}\n\n${subscription}\n`)).toEqual({});
  expect(graphql(`${subscription}`)).toEqual({});
});
