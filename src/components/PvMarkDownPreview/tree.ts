import type { Token } from 'markdown-it';

export interface MarkdownNode {
  key: number;
  token: Token;
  children: MarkdownNode[];
}

/** The parser gives what opens and closes in a row; here it lies one inside the other. */
export const toTree = (tokens: readonly Token[]) => {
  const root: MarkdownNode[] = [];
  const open = [root];
  tokens.forEach((token, key) => {
    if (token.nesting < 0) {
      open.pop();
      return;
    }
    const node = { key, token, children: toTree(token.children ?? []) };
    open.at(-1)?.push(node);
    if (token.nesting > 0) open.push(node.children);
  });
  return root;
};
