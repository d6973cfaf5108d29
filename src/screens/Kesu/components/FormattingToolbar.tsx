import { type RefObject, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvTouchable } from '~/components/PvTouchable';
import type { Formats, RichTextHandle } from '~/platform/richText';
import { keepsFocus } from '~/platform/styledInput';
import { color } from '~/theme';
import { t } from '~/translations';

const tools = [
  { name: 'bold', value: true, icon: 'bold', label: 'BOLD' },
  { name: 'italic', value: true, icon: 'italic', label: 'ITALIC' },
  { name: 'list', value: 'ordered', icon: 'numberedList', label: 'NUMBERED_LIST' },
  { name: 'list', value: 'bullet', icon: 'list', label: 'BULLET_LIST' },
] as const;

/** The buttons that format the text of an editor. */
export const FormattingToolbar = ({ editor }: { editor: RefObject<RichTextHandle | null> }) => {
  const [formats, setFormats] = useState<Formats>({});
  useEffect(() => editor.current?.watchFormats(setFormats), [editor]);
  return (
    <View role="toolbar" style={styles.toolbar} {...keepsFocus}>
      {tools.map(({ name, value, icon, label }) => {
        const isActive = formats[name] === value;
        return (
          <PvTouchable
            key={label}
            aria-label={t(label)}
            aria-selected={isActive}
            onPress={() => void editor.current?.format(name, isActive ? false : value)}
            style={[styles.tool, isActive && styles.active]}
          >
            <PvImage name={icon} size={24} />
          </PvTouchable>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', gap: 4, marginLeft: 4, backgroundColor: color.background.white },
  tool: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
  active: { backgroundColor: color.lightGray },
});
