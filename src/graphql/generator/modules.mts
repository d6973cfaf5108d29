/*
 * Writes the TypeScript text of one module per subject: answer and variable types, document
 * constants and hooks. Each definition is turned into lines by combining the type text of
 * `types.mts` with the tree text of `trees.mts`. The finished body is then searched for the names
 * it uses, and the imports are built from what is found. The work runs on load, and `modules`
 * holds the result without touching the disk.
 */
import { Kind } from 'graphql';
import { carriedBy, type Definition, nameOf, neededBy, schema, sources } from './definitions.mts';
import { definitionTree } from './trees.mts';
import { answerType, variablesType } from './types.mts';

/**
 * Each entry gives both the end of the `use…` name and the end of the `hookOf…` function, so a
 * query gets two hooks and the other kinds one.
 */
const hookKinds = { query: ['Query', 'LazyQuery'], mutation: ['Mutation'], subscription: ['Subscription'] };

/** The words of a name with one capital each: `addLike` gives AddLike, `VATType` gives VatType. */
const baseOf = (name: string) =>
  (name.charAt(0).toUpperCase() + name.slice(1)).replace(
    /([A-Z])([A-Z]+)(?![a-z])/g,
    (_, first: string, rest: string) => first + rest.toLowerCase(),
  );

export const documentName = (definition: Definition) =>
  baseOf(nameOf(definition)) + (definition.kind === Kind.FRAGMENT_DEFINITION ? 'FragmentDoc' : 'Document');

const writeDefinition = (definition: Definition) => {
  const document = documentName(definition);
  // The names follow the order of `carriedBy`. With no fragments this is an empty string, and the
  // `&&` below then leaves out the second argument altogether.
  const carried = carriedBy(definition).map(documentName).join(', ');
  const tree = definitionTree(definition) + (carried && `, [${carried}]`);
  if (definition.kind === Kind.FRAGMENT_DEFINITION) {
    const name = `${nameOf(definition)}Fragment`;
    const type = schema.getType(definition.typeCondition.name.value);
    return [
      `export type ${name} = ${answerType(type as never, [definition.selectionSet])};`,
      `export const ${document} = documentOf<${name}>(${tree});`,
    ];
  }
  const { operation, selectionSet } = definition;
  // `addLike` gives the base `AddLike`, and the operation `mutation` gives `Mutation`: together
  // `AddLikeMutation`, `AddLikeMutationVariables` and `useAddLikeMutation`.
  const base = baseOf(nameOf(definition));
  const name = base + baseOf(operation);
  return [
    `export type ${name} = ${answerType(schema.getRootType(operation) as never, [selectionSet])};`,
    `export type ${name}Variables = ${variablesType(definition)};`,
    `export const ${document} = documentOf<${name}, ${name}Variables>(${tree});`,
    ...hookKinds[operation].map((kind) => `export const use${base}${kind} = hookOf${kind}(${document});`),
  ];
};

/** Imports those of the names that the text mentions. */
const importUsed = (text: string, names: string[], from: string) => {
  // The word boundaries and the character that must follow keep similar names apart:
  // `UserFragment` is found in `UserFragment[]` but not in `UserFragmentDoc`. The prefix `type `
  // is dropped for the search and kept in the import.
  const used = names.filter((name) => new RegExp(`\\b${name.replace('type ', '')}\\b[(<,;\\])[ ]`).test(text));
  return used.length > 0 ? [`import { ${used.join(', ')} } from '${from}';`] : [];
};

const writeSubject = (subject: string) => {
  // `own` is declared on the next line, which works because `isOwn` is first called after that.
  const isOwn = (definition: Definition) => own.includes(definition);
  const own = sources.filter((source) => source.subject === subject).flatMap((source) => source.definitions);
  // A fragment stands before the documents that carry it.
  const ordered = new Set(own.flatMap((one) => [...neededBy(one).filter(isOwn), one]));
  const body = [...ordered].flatMap(writeDefinition).join('\n');
  const imports = [
    ...importUsed(body, ['hookOfLazyQuery', 'hookOfMutation', 'hookOfQuery', 'hookOfSubscription'], '../hooks'),
    ...importUsed(body, ['documentOf', 'fragment', 'operation'], '../syntax'),
    ...subjects
      .filter((other) => other !== subject)
      .flatMap((other) => {
        // Only fragments are offered to other subjects, each as its document and its type;
        // operations are used by no other definition.
        const names = sources
          .filter((source) => source.subject === other)
          .flatMap((source) => source.definitions.filter((one) => one.kind === Kind.FRAGMENT_DEFINITION))
          .flatMap((one) => [documentName(one), `type ${nameOf(one)}Fragment`]);
        return importUsed(body, names, `./${other}`);
      }),
    ...(body.includes('schema.') ? [`import type * as schema from './schema';`] : []),
  ];
  return `${imports.join('\n')}\n\n${body}`;
};

/**
 * Has to be set before `modules` below, because `writeSubject` reads it to find the other
 * subjects.
 */
const subjects = [...new Set(sources.map((source) => source.subject))];

/** The text of each subject's module. */
export const modules = new Map(subjects.map((subject) => [subject, writeSubject(subject)]));
