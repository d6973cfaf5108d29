import { useState } from 'react';
import { t } from '~/translations';
import { useDebounced } from '../useDebounced';
import { IconButton } from './IconButton';
import { Input, type InputProps } from './Input';

interface InputSearchProps extends Omit<InputProps, 'append' | 'iconStart'> {
  /** The text to start with; later the field keeps its own. */
  value?: string;
}

/** Tells the text once nobody has typed for 400 ms. */
export const InputSearch = ({ value = '', onChange, ...inputProps }: InputSearchProps) => {
  const [text, setText] = useState(value);
  const tell = useDebounced(onChange, 400);
  const change = (next: string) => {
    setText(next);
    tell(next);
  };
  return (
    <Input
      role="searchbox"
      {...inputProps}
      value={text}
      onChange={change}
      iconStart="search"
      append={
        text ? (
          <IconButton name="close-circle" tone="dimmed" aria-label={t('CLEAR')} onPress={() => change('')} />
        ) : null
      }
    />
  );
};
