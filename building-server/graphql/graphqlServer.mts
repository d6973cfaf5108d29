/*
 * Answers GraphQL over HTTP POST and over WebSocket from one schema and one set of root functions.
 * Either way a `meteor-login-token` is turned into a visitor, which becomes the context of the
 * operation: HTTP brings it in a header, a socket in its connection parameters. HTTP operations
 * are parsed, validated and executed here, while sockets passed to `upgrade` are left to
 * graphql-ws.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { execute, parse, validate } from 'graphql';
import { useServer } from 'graphql-ws/use/ws';
import { WebSocketServer } from 'ws';
import type { Building } from '../building/building.mts';
import { Refusal } from '../building/refusal.mts';
import { answers, schema } from './answers.mts';
import { findVisitor, type Visitor } from './caller.mts';

interface Operation {
  query: string;
  operationName?: string;
  variables?: Record<string, unknown>;
}

/**
 * `parse` throws on a syntax error; caught here, it becomes an `errors` list like that of
 * `validate`, and the missing `document` makes `run` stop.
 */
const parseOrRefuse = (query: string) => {
  try {
    const document = parse(query);
    return { document, errors: validate(schema, document) };
  } catch (error) {
    return { errors: [error] };
  }
};

const run = async ({ query, operationName, variables }: Operation, visitor: Visitor) => {
  const { document, errors } = parseOrRefuse(query);
  if (!document || errors.length > 0) return { errors };
  const result = await execute({
    schema,
    document,
    operationName,
    variableValues: variables,
    rootValue: answers,
    contextValue: visitor,
  });
  // A Refusal is an expected outcome, so it goes only to the client. Whatever else a resolver
  // threw is also logged here, since the response carries its message but not its stack.
  for (const { originalError } of result.errors ?? []) {
    if (originalError && !(originalError instanceof Refusal)) console.error(originalError);
  }
  return result;
};

interface GraphqlServer {
  answer(request: Request): Promise<Response>;
  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void;
}

/** GraphQL over the building: a list of operations in one request gives a list of results in the same order. */
export const openGraphql = (building: Building): GraphqlServer => {
  const subscriptions = new WebSocketServer({ noServer: true });
  useServer<Record<string, unknown>>(
    {
      schema,
      roots: { subscription: answers },
      context: ({ connectionParams }) => findVisitor(building, connectionParams?.['meteor-login-token']),
    },
    subscriptions,
  );
  return {
    async answer(request) {
      if (request.method !== 'POST') return new Response('Only POST', { status: 405 });
      const visitor = findVisitor(building, request.headers.get('meteor-login-token'));
      const asked: Operation | Operation[] = await request.json();
      // The operations of a list run side by side, so none can count on the effects of an earlier
      // one.
      const results = Array.isArray(asked)
        ? await Promise.all(asked.map((operation) => run(operation, visitor)))
        : await run(asked, visitor);
      return Response.json(results);
    },
    upgrade(request, socket, head) {
      subscriptions.handleUpgrade(request, socket, head, (client) => subscriptions.emit('connection', client, request));
    },
  };
};
