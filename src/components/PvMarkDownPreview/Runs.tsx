import { Text } from 'react-native';
import { linkTo } from '~/platform/linking';
import { font, gStyles } from '~/theme';
import { splitByPhoneNumbers } from './phoneNumbers';
import type { MarkdownNode } from './tree';

/** What a run takes from the text around it. */
export interface TextLook {
  linkColor: string;
  /** Where telephone numbers are written without their country. */
  country?: string;
  /** Links are only drawn. */
  isStatic?: boolean;
  isBold?: boolean;
  isItalic?: boolean;
}

interface RunsProps {
  nodes: readonly MarkdownNode[];
  look: TextLook;
}

export const getFace = ({ isBold, isItalic }: TextLook) => {
  if (isBold) return isItalic ? font.main.boldItalic : font.main.bold;
  return isItalic ? font.main.italic : font.main.regular;
};

const withoutScheme = (address: string) => address.replace(/^(https?:\/\/|mailto:)/i, '').replace(/\/$/, '');

/** The runs of text within a block. */
export const Runs = ({ nodes, look }: RunsProps) => nodes.map((node) => <Run key={node.key} node={node} look={look} />);

const Run = ({ node: { token, children }, look }: { node: MarkdownNode; look: TextLook }) => {
  const link = (address: string) => (look.isStatic ? {} : linkTo(address));
  switch (token.type) {
    case 'text':
      return splitByPhoneNumbers(token.content, look.country).map(({ text, start, address }) =>
        address ? (
          <Text key={start} {...link(address)} style={gStyles.text.underlined}>
            {text}
          </Text>
        ) : (
          text
        ),
      );
    case 'softbreak':
    case 'hardbreak':
      return '\n';
    case 'link_open': {
      const address = `${token.attrGet('href')}`;
      const isFound = token.info === 'auto';
      return (
        <Text {...link(address)} style={[gStyles.text.underlined, !isFound && { color: look.linkColor }]}>
          {isFound ? (
            withoutScheme(children[0]?.token.content ?? address)
          ) : (
            <Runs nodes={children} look={{ ...look, isStatic: true }} />
          )}
        </Text>
      );
    }
    default: {
      const isBold = look.isBold || token.type === 'strong_open';
      const isItalic = look.isItalic || token.type === 'em_open';
      const inner = { ...look, isBold, isItalic };
      return (
        <Text style={{ fontFamily: getFace(inner) }}>
          {token.content}
          <Runs nodes={children} look={inner} />
        </Text>
      );
    }
  }
};
