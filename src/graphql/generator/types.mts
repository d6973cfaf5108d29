/*
 * Writes TypeScript types as text for answers, variables and the schema's inputs. Output and input
 * types are each walked by a pair of functions that call each other: one decides on null, the
 * other handles lists, objects and leaves. Answer types follow the selections of a document and
 * not the whole schema type, with fragments looked up in the shared map of `definitions.mts`.
 */
import {
  type FieldNode,
  type GraphQLInputType,
  type GraphQLObjectType,
  type GraphQLOutputType,
  getNamedType,
  isEnumType,
  isInputObjectType,
  isListType,
  isNonNullType,
  isObjectType,
  Kind,
  type OperationDefinitionNode,
  type SelectionSetNode,
  typeFromAST,
} from 'graphql';
import { fragments, schema } from './definitions.mts';

/**
 * A scalar that isn't listed becomes `unknown`, so a new one in the schema needs a line here
 * before its values can be used without a cast.
 */
const scalars: Record<string, string> = {
  ID: 'string',
  String: 'string',
  Int: 'number',
  Float: 'number',
  Boolean: 'boolean',
  DayString: 'string',
  TimeFormat: 'string',
  ObjectID: 'string',
  TextByKey: 'Record<string, string>',
  FileInputType: 'string | { fileId?: string | null; type?: string | null }',
};

const hasDirective = (field: FieldNode, name: string) => field.directives?.some((one) => one.name.value === name);
/**
 * `unknown` already includes null, so adding it would say nothing.
 */
const nullable = (type: string) => (type === 'unknown' ? type : `${type} | null`);
/**
 * A space marks a union or an object type. Without brackets `string | null` would become `string |
 * null[]`, where only the null is a list.
 */
const listOf = (type: string) => (type.includes(' ') ? `(${type})[]` : `${type}[]`);

/** The fields of a selection by their name in the answer, each with all selections made below it. */
const fieldsOf = (selectionSets: SelectionSetNode[], found = new Map<string, FieldNode[]>()) => {
  for (const selection of selectionSets.flatMap(({ selections }) => selections)) {
    if (selection.kind === Kind.FIELD) {
      // The alias wins, as it is the key under which the answer holds the value.
      const key = selection.alias?.value ?? selection.name.value;
      found.set(key, [...(found.get(key) ?? []), selection]);
    } else if (selection.kind === Kind.FRAGMENT_SPREAD) {
      const fragment = fragments.get(selection.name.value);
      if (!fragment) throw new Error(`No fragment ${selection.name.value}`);
      // The same map is passed down, so a field selected both directly and through a fragment ends
      // up under one key.
      fieldsOf([fragment.selectionSet], found);
    }
  }
  return found;
};

export const answerType = (type: GraphQLObjectType, selectionSets: SelectionSetNode[]): string => {
  const [only, ...others] = selectionSets.flatMap(({ selections }) => selections);
  // A selection of one spread reuses the fragment's type by name: `users { ...User }` gives
  // `UserFragment`. As soon as anything stands beside the spread, the fields are written out.
  if (only?.kind === Kind.FRAGMENT_SPREAD && others.length === 0) return `${only.name.value}Fragment`;
  const members = [...fieldsOf(selectionSets)].map(([key, nodes]) => {
    // Left out because the template below already writes `__typename`, and a second member of that
    // name would not compile.
    if (key === '__typename') return '';
    const name = nodes[0]?.name.value ?? '';
    const field = type.getFields()[name];
    if (!field) throw new Error(`${type.name} has no field ${name}`);
    const below = nodes.flatMap(({ selectionSet }) => selectionSet ?? []);
    // A field may be missing only if every selection of it is conditional; a single plain one
    // ensures that it is asked for.
    const isOptional = nodes.every((node) => hasDirective(node, 'include'));
    return `${key}${isOptional ? '?' : ''}: ${outputType(field.type, below)}; `;
  });
  return `{ __typename?: '${type.name}'; ${members.join('')}}`;
};

/**
 * GraphQL types are nullable unless marked, so null is added unless a `!` wraps the type.
 * `[User!]` with the spread `...User` runs as `UserFragment`, then `UserFragment[]`, then
 * `UserFragment[] | null`.
 */
const outputType = (type: GraphQLOutputType, below: SelectionSetNode[]): string => {
  if (!isNonNullType(type)) return nullable(presentOutput(type, below));
  return presentOutput(type.ofType, below);
};
const presentOutput = (type: GraphQLOutputType, below: SelectionSetNode[]): string => {
  if (isListType(type)) return listOf(outputType(type.ofType, below));
  // Whatever is not an object type is looked up by name among the scalars, so an enumeration in an
  // answer comes out as `unknown`, unlike in an input.
  return isObjectType(type) ? answerType(type, below) : leafType(type.toString());
};
const leafType = (name: string) => scalars[name] ?? 'unknown';

const inputType = (type: GraphQLInputType): string =>
  isNonNullType(type) ? presentInput(type.ofType) : nullable(presentInput(type));
const presentInput = (type: GraphQLInputType): string => {
  if (isListType(type)) return listOf(inputType(type.ofType));
  const { name } = getNamedType(type);
  // The prefix refers to the type import that `modules.mts` adds once it finds `schema.` in the
  // text.
  return isEnumType(type) || isInputObjectType(type) ? `schema.${name}` : leafType(name);
};

export const variablesType = ({ variableDefinitions = [] }: OperationDefinitionNode): string => {
  // Makes an object with any property an error for an operation that takes no variables.
  if (variableDefinitions.length === 0) return 'Record<string, never>';
  const members = variableDefinitions.map(({ variable, type, defaultValue }) => {
    const known = typeFromAST(schema, type) as GraphQLInputType;
    // A variable with a default may be left out even if its type ends in `!`, because the default
    // then fills it.
    const isOptional = !isNonNullType(known) || defaultValue;
    return `${variable.name.value}${isOptional ? '?' : ''}: ${inputType(known)}`;
  });
  return `{ ${members.join('; ')} }`;
};

/** The enumerations and input objects of the schema. */
export const schemaTypes = (): string[] =>
  Object.values(schema.getTypeMap()).flatMap((type) => {
    // Names with two leading underscores belong to GraphQL's introspection and are part of every
    // type map.
    if (type.name.startsWith('__')) return [];
    if (isEnumType(type)) {
      return `export type ${type.name} = ${type
        .getValues()
        .map(({ name }) => `'${name}'`)
        .join(' | ')};`;
    }
    if (!isInputObjectType(type)) return [];
    // These types are written into the schema module itself, so the `schema.` prefix is taken off
    // again.
    const members = Object.values(type.getFields()).map(
      (field) =>
        `  ${field.name}${isNonNullType(field.type) ? '' : '?'}: ${inputType(field.type).replaceAll('schema.', '')};`,
    );
    return `export interface ${type.name} {\n${members.join('\n')}\n}`;
  });
