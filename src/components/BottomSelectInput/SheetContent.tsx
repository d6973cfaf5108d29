import { type ComponentType, type ReactNode, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { t } from '~/translations';
import { PvFilterLine } from '../PvFilterLine';
import { PvSpinner } from '../PvSpinner';
import { SheetScrollView } from '../SlidingSheet';
import { EmptyState } from './EmptyState';
import { OptionsItem } from './OptionsItem';
import { getShownOptions } from './selection';
import type { SheetLook, SheetOption } from './types';

interface SheetContentProps<Value> extends SheetLook {
  options: readonly SheetOption<Value>[];
  /** Listed before the others. */
  first: readonly Value[];
  chosen: readonly Value[];
  isMultiple?: boolean;
  onPress: (value: Value) => void;
}

/** The options with their search line, or what the caller draws in their place. */
export const SheetContent = <Value,>({
  options,
  first,
  chosen,
  isMultiple,
  onPress,
  searchable,
  isLoading,
  notice,
  locked,
  renderBody,
  renderBodyRootElement,
}: SheetContentProps<Value>) => {
  const [typed, setTyped] = useState('');
  const Root: ComponentType<{ children?: ReactNode }> = renderBodyRootElement ?? SheetScrollView;

  const renderOptions = () => (
    <FlatList
      data={getShownOptions(options, { typed, first })}
      keyExtractor={(_, position) => `${position}`}
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={(props) => <SheetScrollView {...props} />}
      contentContainerStyle={styles.list}
      ListHeaderComponent={notice}
      ListEmptyComponent={EmptyState}
      renderItem={({ item, index }) => (
        <OptionsItem
          option={item}
          position={index}
          isChosen={chosen.includes(item.value)}
          isMultiple={isMultiple}
          locked={locked}
          onPress={() => onPress(item.value)}
        />
      )}
    />
  );

  return (
    <>
      {searchable && <PvFilterLine placeholder={t('SEARCH')} onChangeText={setTyped} />}
      <View style={styles.content}>
        {isLoading ? <PvSpinner visible /> : renderBody ? <Root>{renderBody()}</Root> : renderOptions()}
      </View>
    </>
  );
};

const styles = StyleSheet.create({ content: { flex: 1 }, list: { flexGrow: 1 } });
