/*
 * Offers the default environments as a list, with the notes kept on each. The choice belongs to
 * the opener: `selected` marks a row and `onSelect` reports another. Notes come from
 * `useEnvironmentNotes`; the edit button of a row opens one shared prompt, whose buttons save the
 * text for one platform or for both, while a spinner covers the time that the hook is busy.
 */
import { useRef } from 'react';
import { FlatList } from 'react-native';
import { PvAlertInput, type PvAlertInputHandle } from '~/components/PvAlertInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { defaultEnvOptions } from '~/core/updates';
import { color } from '~/theme';
import { t } from '~/translations';
import { EnvironmentRow } from './components/EnvironmentRow';
import type { Platform } from './environmentNotes';
import { useEnvironmentNotes } from './useEnvironmentNotes';

interface DevelopmentEnvScreenProps {
  /**
   * The `_id` of an environment, not its label; a value that matches none leaves the list without
   * a selected row.
   */
  selected: string;
  onSelect: (environment: string) => void;
}

/** Lets a developer choose the environment whose updates the phone follows, with what others wrote about each. */
export default function DevelopmentEnvScreen({ selected, onSelect }: DevelopmentEnvScreenProps) {
  const { notes, isBusy, save } = useEnvironmentNotes();
  // The prompt is opened through its handle, as its texts and buttons differ with the environment
  // being edited.
  const prompt = useRef<PvAlertInputHandle>(null);

  const edit = ({ _id, label }: (typeof defaultEnvOptions)[number]) => {
    // Builds one save button. Without a `platform`, undefined is passed on to `save`, which is how
    // the button for both calls it.
    const saveFor = (title: string, platform?: Platform) => ({
      title,
      alwaysEnable: true,
      // A press without text saves '', and a row shows an empty note as 'No custom info'.
      onPress: (text = '') => void save(_id, text, platform),
    });
    prompt.current?.show(
      'Custommise environment',
      `Fill the input to change ${label} information, you can save it for Mobile only or Mobile and Angular`,
      'Enter text here',
      [
        saveFor('Save for Mobile only', 'mobile'),
        saveFor('Save for Angular only', 'web'),
        saveFor('Save for Mobile and Angular'),
        { title: t('CANCEL'), isCancel: true, color: color.text.lightRed },
      ],
    );
  };

  return (
    <PvPageContent border>
      <FlatList
        data={defaultEnvOptions}
        keyExtractor={({ _id }) => _id}
        extraData={notes}
        renderItem={({ item }) => (
          <EnvironmentRow
            label={item.label}
            notes={notes[item._id]}
            isSelected={item._id === selected}
            onSelect={() => onSelect(item._id)}
            onEdit={() => edit(item)}
          />
        )}
      />
      <PvAlertInput ref={prompt} />
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
}
