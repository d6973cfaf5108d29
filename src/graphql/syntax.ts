import type { TypedDocumentNode } from '@apollo/client';
import type {
  ConstValueNode,
  DefinitionNode,
  DirectiveNode,
  DocumentNode,
  FieldNode,
  FragmentDefinitionNode,
  FragmentSpreadNode,
  NameNode,
  OperationDefinitionNode,
  SelectionSetNode,
  TypeNode,
  VariableDefinitionNode,
  VariableNode,
} from 'graphql';

// The generated documents are written in this short form: trees spelt out take five times the room, and a parser has no
// place on the device. Each fragment is there once, however many documents carry it.

/** `name`, `...Fragment`, or a field with more than its name. */
type Selection = string | [name: string, parts: FieldParts];

interface FieldParts {
  alias?: string;
  /** The variable that feeds each argument. */
  arguments?: Record<string, string>;
  directives?: DirectiveNode[];
  selections?: Selection[];
}

/** The type of each variable, as in `[ID!]!`, and its default value. */
type Variables = Record<string, string | [type: string, defaultValue: ConstValueNode]>;

const nameOf = (value: string): NameNode => ({ kind: 'Name', value });
const variableOf = (name: string): VariableNode => ({ kind: 'Variable', name: nameOf(name) });

const typeOf = (type: string): TypeNode => {
  if (type.endsWith('!')) return { kind: 'NonNullType', type: typeOf(type.slice(0, -1)) } as TypeNode;
  if (type.startsWith('[')) return { kind: 'ListType', type: typeOf(type.slice(1, -1)) };
  return { kind: 'NamedType', name: nameOf(type) };
};

const fieldOf = (name: string, { alias, arguments: given, directives, selections }: FieldParts): FieldNode => ({
  kind: 'Field',
  ...(alias && { alias: nameOf(alias) }),
  name: nameOf(name),
  ...(given && {
    arguments: Object.entries(given).map(([argument, variable]) => ({
      kind: 'Argument',
      name: nameOf(argument),
      value: variableOf(variable),
    })),
  }),
  ...(directives && { directives }),
  ...(selections && { selectionSet: selectionSetOf(selections) }),
});

const selectionOf = (selection: Selection): FieldNode | FragmentSpreadNode => {
  if (typeof selection !== 'string') return fieldOf(...selection);
  if (selection.startsWith('...')) return { kind: 'FragmentSpread', name: nameOf(selection.slice(3)) };
  return { kind: 'Field', name: nameOf(selection) };
};

const selectionSetOf = (selections: Selection[]): SelectionSetNode => ({
  kind: 'SelectionSet',
  selections: selections.map(selectionOf),
});

const variableDefinition = ([name, given]: [string, Variables[string]]): VariableDefinitionNode => {
  const [type, defaultValue] = typeof given === 'string' ? [given] : given;
  return {
    kind: 'VariableDefinition',
    variable: variableOf(name),
    type: typeOf(type),
    ...(defaultValue && { defaultValue }),
  };
};

export const operation = (
  kind: OperationDefinitionNode['operation'],
  name: string,
  variables: Variables | null,
  selections: Selection[],
): OperationDefinitionNode => ({
  kind: 'OperationDefinition',
  operation: kind,
  name: nameOf(name),
  ...(variables && { variableDefinitions: Object.entries(variables).map(variableDefinition) }),
  selectionSet: selectionSetOf(selections),
});

export const fragment = (name: string, type: string, selections: Selection[]): FragmentDefinitionNode => ({
  kind: 'FragmentDefinition',
  name: nameOf(name),
  typeCondition: { kind: 'NamedType', name: nameOf(type) },
  selectionSet: selectionSetOf(selections),
});

export const documentOf = <Data, Variables = Record<string, never>>(
  definition: DefinitionNode,
  fragments: DocumentNode[] = [],
): TypedDocumentNode<Data, Variables> => ({
  kind: 'Document',
  definitions: [definition, ...fragments.map(({ definitions }) => definitions[0] as DefinitionNode)],
});
