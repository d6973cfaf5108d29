import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  buildSchema,
  defaultFieldResolver,
  type GraphQLFieldResolver,
  type GraphQLObjectType,
  type GraphQLResolveInfo,
  getNullableType,
  isListType,
  isObjectType,
} from 'graphql';
import { idOf } from '../building/ids.mts';
import { refusal, type Visitor } from './caller.mts';
import { admit, type Feature } from './feature.mts';

const root = join(import.meta.dirname, '../..');
export const schema = buildSchema(readFileSync(join(root, 'src/graphql/schema.graphql'), 'utf8'));

const folder = join(import.meta.dirname, 'features');
const features: Feature[] = await Promise.all(
  globSync('*.mts', { cwd: folder }).map(async (file) => (await import(join(folder, file))).default),
);

/** The answer to each root field that a feature knows. */
export const answers: Feature = {};
for (const [field, one] of features.flatMap((feature) => Object.entries(feature))) {
  if (answers[field]) throw new Error(`Two features answer ${field}`);
  answers[field] = one;
}

const isPaged = (type: GraphQLObjectType) => 'page' in type.getFields();

/** What no feature answers yet: a query finds nothing, and a mutation says so rather than pass for done. */
const answerEmpty = ({ fieldName, parentType, returnType }: GraphQLResolveInfo) => {
  if (parentType === schema.getMutationType()) throw refusal('NOT_READY', 'The building cannot do this yet');
  const type = getNullableType(returnType);
  if (isListType(type)) return [];
  if (!isObjectType(type) || !isPaged(type)) return null;
  return { _id: idOf(`empty ${fieldName}`), count: 0, page: { items: [], data: {} } };
};

export const answerField: GraphQLFieldResolver<unknown, Visitor> = (source, args, visitor, info) => {
  if (source !== answers || info.fieldName in answers) return defaultFieldResolver(source, args, visitor, info);
  admit(args, visitor);
  return answerEmpty(info);
};
