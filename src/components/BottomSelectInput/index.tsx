import { useEffect, useState } from 'react';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from '../PvButton';
import { SlidingSheet } from '../SlidingSheet';
import { Header } from './Header';
import { SheetContent } from './SheetContent';
import { findChosen } from './selection';
import { Trigger } from './Trigger';
import type { BottomSelectInputProps } from './types';
import { useSelection } from './useSelection';

export { EmptyState } from './EmptyState';
export type { BottomSelectInputProps, SheetOption } from './types';

/** A choice from a sheet that slides up: one value at once, several with a button that applies them. */
export const BottomSelectInput = <Value = string>(props: BottomSelectInputProps<Value>) => {
  const { options = [], extendedOptions = [], isMultiple, confirmButtonTitle, myRef } = props;
  const [isOpen, setOpen] = useState(false);
  const { value, chosen, press, confirm, reset, forget } = useSelection(props);
  const close = () => setOpen(false);
  useEffect(() => myRef?.({ dismiss: () => setOpen(false) }), [myRef]);

  const hasAction = isMultiple && props.rightActionEnabled;
  const action = { title: props.rightActionTitle ?? t('CLEAR_FILTERS_ALL'), onPress: props.rightActionPress ?? reset };

  return (
    <>
      <Trigger<Value>
        {...props}
        chosen={findChosen([...options, ...extendedOptions], value)}
        count={isMultiple ? value.length : value.filter(Boolean).length}
        onPress={() => setOpen(true)}
      />
      <SlidingSheet
        isOpen={isOpen}
        onClose={close}
        onHidden={() => {
          forget();
          props.onHide?.();
        }}
        heights={[wx(420)]}
        header={<Header title={props.modalTitle} onClose={close} action={hasAction ? action : undefined} />}
      >
        <SheetContent<Value>
          {...props}
          options={options}
          first={props.isSortable ? value : []}
          chosen={chosen}
          onPress={(pressed) => press(pressed) && close()}
        />
        {(isMultiple || confirmButtonTitle) && (
          <PvButton
            title={confirmButtonTitle ?? t('APPLY')}
            style={[gStyles.mh16, gStyles.mv8, props.confirmButtonStyle]}
            onPress={() => {
              confirm();
              close();
            }}
          />
        )}
      </SlidingSheet>
    </>
  );
};
