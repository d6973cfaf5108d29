/*
 * Turns a parsed definition into source text that calls `operation` or `fragment` with nested
 * arrays and records. Selections are written recursively, and a field takes the shortest form that
 * holds its details. Syntax that this form doesn't cover throws, so the generator stops before any
 * file is written.
 */
import {
  type DefinitionNode,
  type FieldNode,
  Kind,
  print,
  type SelectionSetNode,
  type ValueNode,
  type VariableDefinitionNode,
} from 'graphql';

/**
 * Nothing is escaped, which suffices for what is passed in: GraphQL names and printed types
 * contain no quotes or backslashes.
 */
const quote = (text: string) => `'${text}'`;
const array = (items: string[]) => `[${items.join(', ')}]`;
const record = (entries: [string, string][]) => `{ ${entries.map(([key, value]) => `${key}: ${value}`).join(', ')} }`;

const variableName = (value: ValueNode) => {
  // A literal such as `first: 10` in a document ends here with an error; it has to be declared as
  // a variable, if need be with a default.
  if (value.kind !== Kind.VARIABLE) throw new Error('An argument takes its value from a variable');
  return quote(value.name.value);
};

const variableTree = ({ variable, type, defaultValue }: VariableDefinitionNode): [string, string] => {
  const known = quote(print(type));
  // A type alone is written as `'ID!'`. With a default it becomes a pair of the type and the
  // syntax node as JSON, which stays small because the sources are parsed without locations.
  return [variable.name.value, defaultValue ? array([known, JSON.stringify(defaultValue)]) : known];
};

/**
 * A plain field is just its quoted name, like `'_id'`. Any alias, argument, directive or selection
 * turns it into a pair, like `['count', { selections: ['total'] }]`.
 */
const fieldTree = ({ alias, name, arguments: given = [], directives = [], selectionSet }: FieldNode) => {
  const parts: [string, string][] = [];
  if (alias) parts.push(['alias', quote(alias.value)]);
  if (given.length > 0) {
    parts.push(['arguments', record(given.map((argument) => [argument.name.value, variableName(argument.value)]))]);
  }
  if (directives.length > 0) parts.push(['directives', JSON.stringify(directives)]);
  if (selectionSet) parts.push(['selections', selectionTree(selectionSet)]);
  return parts.length > 0 ? array([quote(name.value), record(parts)]) : quote(name.value);
};

const selectionTree = ({ selections }: SelectionSetNode): string =>
  array(
    selections.map((selection) => {
      if (selection.kind === Kind.FIELD) return fieldTree(selection);
      if (selection.kind === Kind.FRAGMENT_SPREAD) return quote(`...${selection.name.value}`);
      throw new Error('Inline fragments are not in use');
    }),
  );

/** The definition as a call of the functions of `syntax.ts`. */
export const definitionTree = (definition: DefinitionNode): string => {
  if (definition.kind === Kind.FRAGMENT_DEFINITION) {
    const { name, typeCondition, selectionSet } = definition;
    return `fragment(${quote(name.value)}, ${quote(typeCondition.name.value)}, ${selectionTree(selectionSet)})`;
  }
  if (definition.kind === Kind.OPERATION_DEFINITION && definition.name) {
    const { name, operation, variableDefinitions = [], selectionSet } = definition;
    // An operation without variables gets `null` in this place, so the selections remain the
    // fourth argument.
    const variables = variableDefinitions.length > 0 ? record(variableDefinitions.map(variableTree)) : 'null';
    return `operation(${quote(operation)}, ${quote(name.value)}, ${variables}, ${selectionTree(selectionSet)})`;
  }
  // Reached by an operation without a name as well, since the constants and hooks take their names
  // from it.
  throw new Error('A document holds named operations and fragments');
};
