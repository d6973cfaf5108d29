import { StyleSheet, Text, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { getFace, Runs, type TextLook } from './Runs';
import type { MarkdownNode } from './tree';

interface BlocksLook extends TextLook {
  /** Leaves room above and below paragraphs. */
  hasMargins?: boolean;
}

interface BlocksProps {
  nodes: readonly MarkdownNode[];
  look: BlocksLook;
}

/** Paragraphs, headings and lists, one below the other. */
export const Blocks = ({ nodes, look }: BlocksProps) =>
  nodes.map((node) => <Block key={node.key} node={node} look={look} />);

const Block = ({ node: { token, children }, look }: { node: MarkdownNode; look: BlocksLook }) => {
  switch (token.type) {
    case 'inline':
      return (
        <Text style={[gStyles.text.regular14, { fontFamily: getFace(look) }]}>
          <Runs nodes={children} look={look} />
        </Text>
      );
    case 'heading_open':
      return <Blocks nodes={children} look={{ ...look, isBold: true }} />;
    case 'bullet_list_open':
    case 'ordered_list_open': {
      const first = Number(token.attrGet('start') ?? 1);
      return children.map((item, position) => (
        <View key={item.key} style={styles.item}>
          <Text style={gStyles.text.regular14}>{token.type === 'bullet_list_open' ? '•' : `${first + position}.`}</Text>
          <View style={gStyles.utils.flex1}>
            <Blocks nodes={item.children} look={{ ...look, hasMargins: false }} />
          </View>
        </View>
      ));
    }
    default: // a paragraph
      return (
        <View style={look.hasMargins && gStyles.mv8}>
          <Blocks nodes={children} look={look} />
        </View>
      );
  }
};

const styles = StyleSheet.create({ item: { flexDirection: 'row', gap: wx(8) } });
