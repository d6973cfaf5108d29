/*
 * Tries the satisfaction prompt, its entry buttons, the bubbles and the web view. Each Prompt
 * opens its own modal and keeps what the modal hands over on closing, so the stars and the names
 * beneath the button prove what was stored. Terms does the same opening and closing for the page
 * of terms. SignedIn and ModalHost stand around all cases.
 */
import { type ComponentProps, useState } from 'react';
import { View } from 'react-native';
import { PvBubble } from '~/components/PvBubble';
import { PvButton } from '~/components/PvButton';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvText } from '~/components/PvText';
import { PvWebView } from '~/components/PvWebView';
import { PvSatisfactionButton, PvSatisfactionModal } from '~/components/Satisfaction';
import { appConfig } from '~/core/config';
import type { StoredFeedback } from '~/server/feedbackService';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

/**
 * The request comes two days before the service was provided, so the two dates can't be mistaken
 * for each other on the screen.
 */
const data = {
  name: 'Shirts, ironed',
  moduleName: 'marketPlace',
  containerId: 'shirts',
  provided: '2026-12-18T15:30:00Z',
  requested: '2026-12-16T09:05:00Z',
};

/**
 * Spread as props into Prompt: the machines stand beside the data, and there are two of them, so
 * that one prompt can lead to more than one rating.
 */
const laundry = {
  data: { name: 'Laundry', moduleName: 'laundryRoom', containerId: 'machine' },
  machines: { WASHER: {}, DRYER: {} },
};

/**
 * The props of the modal without the two that Prompt sets itself; whatever else the modal takes
 * passes through unchanged.
 */
type PromptProps = Omit<ComponentProps<typeof PvSatisfactionModal>, 'visible' | 'onClose'> & { title: string };

const Prompt = ({ title, ...prompt }: PromptProps) => {
  const [isVisible, setVisible] = useState(false);
  // The stars show the first rating alone, while the text lists the containerId of each one.
  const [ratings, setRatings] = useState<StoredFeedback[]>([]);
  return (
    <>
      <PvButton title={title} onPress={() => setVisible(true)} />
      <PvStarsRate disabled rating={ratings[0]?.rating} />
      <PvText title={ratings.map(({ containerId }) => containerId).join(', ')} />
      <PvSatisfactionModal
        {...prompt}
        visible={isVisible}
        onClose={(stored) => {
          setVisible(false);
          // The modal may close with nothing, one feedback or a list. Wrapping and flattening
          // makes a list of each: nothing gives an empty list, one gives a list of one, and a list
          // of two stays a list of two. Closing without a rating therefore clears the former one.
          setRatings([stored ?? []].flat());
        }}
      />
    </>
  );
};

const Terms = () => {
  const [isVisible, setVisible] = useState(false);
  // Read while drawing, thus after SignedIn has let its children in, and not at import.
  const source = { uri: appConfig().cgu_page ?? '' };
  return (
    <>
      <PvButton title="Read the terms" onPress={() => setVisible(true)} />
      <PvWebView hasArrow scrollEnabled isVisible={isVisible} source={source} onClose={() => setVisible(false)} />
    </>
  );
};

export const Ratings = () => (
  <SignedIn>
    <ModalHost>
      <Case name="prompt">
        <Prompt title="Rate the shirts" data={data} />
        <Prompt title="Rate the machines" {...laundry} />
      </Case>
      <Case name="entry of an order">
        <PvSatisfactionButton data={data} />
        <PvSatisfactionButton data={data} type="star" />
      </Case>
      <Case name="bubbles">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <PvBubble image="tabbarConcierge" label="Concierge" selected />
          <PvBubble small image="tabbarLaundryRoom" label="Laundry" customBg="#DBE3FF" />
        </View>
      </Case>
      <Case name="browser">
        <Terms />
      </Case>
    </ModalHost>
  </SignedIn>
);
