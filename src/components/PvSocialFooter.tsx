import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LikeableModules } from '~/graphql/generated/schema';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BottomSelectInput } from './BottomSelectInput';
import { PVReactionModal } from './PVReactionModal';
import { PvImage } from './PvImage';
import { PvReactHook } from './PvReactHook';
import { type LikeSummary, PvReactInfo } from './PvReactInfo';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

export interface PvSocialFooterProps {
  /** Without it, the post has no reactions. */
  userLike?: LikeSummary | null;
  entity?: { _id: string };
  module?: LikeableModules;
  /** The number of comments. */
  counter?: number | { counter?: number };
  viewsCounter?: number | null;
  /** Neither their number nor the button. */
  hideComments?: boolean;
  hideCounter?: boolean;
  disableComments?: boolean;
  hideClicks?: boolean;
  openComments?: () => void;
  /** Told false while the reactions are offered, when nothing may scroll. */
  reactPostAnimation?: (isFree: boolean) => void;
}

/** What stands under every post: its reactions, its comments and how often it was seen. */
export const PvSocialFooter = (props: PvSocialFooterProps) => {
  const { userLike, entity, module = 'forum', counter, hideComments, hideClicks, disableComments } = props;
  const sheet = useRef<{ dismiss(): void }>(undefined);
  const count = (typeof counter === 'number' ? counter : counter?.counter) ?? 0;
  const views = props.viewsCounter ?? 0;
  const hasCounter = !hideComments && !props.hideCounter;
  return (
    <View>
      {(userLike || hasCounter) && (
        <View style={styles.summary}>
          {userLike?.count?.total ? (
            <BottomSelectInput
              modalTitle={t('REACTIONS')}
              disabled={module !== 'kesu'}
              disabledStyle={false}
              renderTrigger={() => (
                <View style={styles.trigger}>
                  <PvReactInfo likeCount={userLike.count} userOption={userLike.userOption} />
                </View>
              )}
              renderBody={() => <PVReactionModal module={module} postId={entity?._id ?? ''} modalRef={sheet.current} />}
              renderBodyRootElement={FullBody}
              myRef={(handle) => {
                sheet.current = handle;
              }}
            />
          ) : null}
          {hasCounter && (
            <PvText
              testID="number-of-comments-label"
              title={t('COMMENTS_PLURAL', { count })}
              style={[gStyles.text.gray12, styles.counter]}
            />
          )}
        </View>
      )}
      {!hideComments && <View style={styles.line} />}
      <View style={styles.buttons}>
        {userLike && (
          <PvReactHook
            style={gStyles.utils.flex1}
            userLike={userLike.userOption}
            entity={entity}
            module={module}
            reactPostAnimation={props.reactPostAnimation}
            onlyFooterItem={hideComments && hideClicks}
          />
        )}
        {!hideComments && (
          <PvTouchable
            style={[styles.button, disableComments && gStyles.utils.halfOpacity]}
            disabled={disableComments}
            onPress={props.openComments}
          >
            <PvImage name="comment" size={wx(20)} />
            <PvText testID="comment-label" title={t('COMMENT')} numberOfLines={1} style={gStyles.text.regular14} />
          </PvTouchable>
        )}
        {!hideClicks && (
          <View style={styles.button}>
            <PvImage name="views" size={wx(20)} />
            <PvText title={`${views} ${t('VIEW_S', { count: views })}`} numberOfLines={1} style={gStyles.text.gray14} />
          </View>
        )}
      </View>
    </View>
  );
};

/** The list in the sheet scrolls by itself. */
const FullBody = ({ children }: { children?: React.ReactNode }) => <View style={gStyles.utils.flex1}>{children}</View>;

const styles = StyleSheet.create({
  // Twenty-four points to the eye, and more to the finger.
  summary: { height: 44, marginVertical: -10, flexDirection: 'row', alignItems: 'center', paddingHorizontal: wx(16) },
  trigger: { minWidth: 44, height: 44, justifyContent: 'center' },
  counter: { flex: 1, textAlign: 'right' },
  line: { height: 1, marginTop: wx(8), marginHorizontal: wx(16), backgroundColor: color.cardBorder },
  buttons: { flexDirection: 'row' },
  button: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(8),
  },
});
