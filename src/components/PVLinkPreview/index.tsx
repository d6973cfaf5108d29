import { memo, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useGetLinkPreviewLazyQuery } from '~/graphql';
import { openAddress } from '~/platform/linking';
import { wx } from '~/theme';
import { PvSpinner } from '../PvSpinner';
import { extractLinksFromHtml, fixImageUri, getLinkToShow } from './linkRules';
import { PvLinkView } from './PvLinkView';
import { useDebounce } from './useDebounce';

interface PVLinkPreviewProps {
  /** The text of the post, which may be HTML. */
  text?: string;
  /** The link stored with the post; empty when its author wants none. */
  urlPreview?: string | null;
  /** The post is being written: the card follows its text, and can be closed. */
  isEditMode?: boolean;
  onLinkChanged?: (url: string) => void;
  style?: StyleProp<ViewStyle>;
}

const stillTime = 1000;

/** Wide until the size of the picture is known. */
const useIsSquare = (address: string) => {
  const [square, setSquare] = useState('');
  useEffect(() => {
    if (!address) return;
    Image.getSize(
      address,
      (width, height) => setSquare(width === height ? address : ''),
      () => undefined, // it stays wide
    );
  }, [address]);
  return square !== '' && square === address;
};

/** The card of the page that a post links to. */
export const PVLinkPreview = memo((props: PVLinkPreviewProps) => {
  const { text = '', urlPreview, isEditMode, onLinkChanged, style } = props;
  const links = extractLinksFromHtml(useDebounce(text, stillTime));
  const [dismissed, setDismissed] = useState<string[]>([]);
  const link = isEditMode ? getLinkToShow(links, dismissed, urlPreview) : (urlPreview ?? '');
  const [ask, { data, loading }] = useGetLinkPreviewLazyQuery();
  const preview = data?.query;
  const picture = fixImageUri(preview?.images?.[0]);
  const isSquare = useIsSquare(picture);

  // Of the card shown: the link as its author wrote it, and as the server names it.
  const names = useRef<string[]>([]);
  useEffect(() => {
    if (!link) return;
    names.current.push(link);
    void ask({ variables: { url: link } });
  }, [link, ask]);
  const tell = useEffectEvent((url: string) => onLinkChanged?.(url));
  useEffect(() => {
    if (preview?.url) tell(preview.url);
  }, [preview?.url]);

  const close = () => {
    const closed = [...dismissed, ...names.current.splice(0)];
    setDismissed(closed);
    onLinkChanged?.(getLinkToShow(links, closed));
  };

  if (link && loading) {
    return (
      <View style={styles.loading}>
        <PvSpinner visible />
      </View>
    );
  }
  if (!link || !preview || !picture) return null;
  return (
    <PvLinkView
      {...{ preview, isSquare, isEditMode, style }}
      onOpenLink={() => openAddress(link)}
      onClosePress={close}
    />
  );
});

const styles = StyleSheet.create({ loading: { width: '100%', height: wx(160) } });
