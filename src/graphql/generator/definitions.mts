/*
 * Loads the schema and the GraphQL documents and checks them together while the module is
 * evaluated, so an importer gets valid definitions or an exception. The rest of the generator
 * reads the parsed sources from here and asks which fragments a definition depends on.
 */
import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  buildSchema,
  type FragmentDefinitionNode,
  Kind,
  type OperationDefinitionNode,
  parse,
  specifiedRules,
  validate,
  visit,
} from 'graphql';

export type Definition = FragmentDefinitionNode | OperationDefinitionNode;
interface SourceFile {
  /** The folder of the file, which names the generated module. */
  subject: string;
  definitions: Definition[];
}

export const root = join(import.meta.dirname, '..');
const read = (file: string) => readFileSync(join(root, file), 'utf8');

export const schema = buildSchema(read('schema.graphql'));

/**
 * Sorting keeps the output the same from run to run. `documents/reactions/likes.graphql` splits
 * into three parts, and the second, `reactions`, becomes the subject.
 */
export const sources: SourceFile[] = globSync('documents/**/*.graphql', { cwd: root })
  .sort()
  .map((file) => ({
    subject: file.split(/[\\/]/)[1] ?? '',
    definitions: parse(read(file), { noLocation: true }).definitions as Definition[],
  }));

const definitions = sources.flatMap((source) => source.definitions);
/**
 * A fragment that no operation spreads is allowed, since it still yields a type and a document of
 * its own.
 */
const rules = specifiedRules.filter(({ name }) => name !== 'NoUnusedFragmentsRule');
/**
 * All files are checked as one document: a fragment may be spread from another file, names must be
 * unique across files, and cycles of fragments are refused, without which `neededBy` would never
 * return.
 */
const faults = validate(schema, { kind: Kind.DOCUMENT, definitions }, rules);
if (faults.length > 0) throw new Error(faults.join('\n'));

export const nameOf = ({ name }: Definition) => name?.value ?? '';
export const fragments = new Map(
  definitions.filter((one) => one.kind === Kind.FRAGMENT_DEFINITION).map((one) => [one.name.value, one]),
);

const spreadsIn = (definition: Definition) => {
  const names = new Set<string>();
  // `void` matters: `visit` takes a returned value as a replacement for the node, and `Set.add`
  // returns the set.
  visit(definition, { FragmentSpread: ({ name }) => void names.add(name.value) });
  return [...names].flatMap((name) => fragments.get(name) ?? []);
};

/** The fragments below a definition, each behind those that it spreads. */
export const neededBy = (definition: Definition): FragmentDefinitionNode[] =>
  spreadsIn(definition).flatMap((fragment) => [...neededBy(fragment), fragment]);

/** The fragments that a document carries, in the order of the text that is sent. */
export const carriedBy = (definition: Definition) => {
  const direct = spreadsIn(definition);
  // The set keeps the first place of a repeated fragment, so one that is needed by several spreads
  // appears once, ahead of the fragments that spread it.
  return [...new Set([...direct.flatMap(neededBy), ...direct])];
};
