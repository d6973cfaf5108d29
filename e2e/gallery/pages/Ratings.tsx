import { useState } from 'react';
import { View } from 'react-native';
import { PvBubble } from '~/components/PvBubble';
import { PvButton } from '~/components/PvButton';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvWebView } from '~/components/PvWebView';
import { PvSatisfactionButton, PvSatisfactionModal } from '~/components/Satisfaction';
import { appConfig } from '~/core/config';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

const data = {
  name: 'Shirts, ironed',
  moduleName: 'marketPlace',
  containerId: 'shirts',
  provided: '2026-12-18T15:30:00Z',
  requested: '2026-12-16T09:05:00Z',
};

const Prompt = () => {
  const [isVisible, setVisible] = useState(false);
  const [rating, setRating] = useState(0);
  return (
    <>
      <PvButton title="Rate the shirts" onPress={() => setVisible(true)} />
      <PvStarsRate disabled rating={rating} />
      <PvSatisfactionModal
        visible={isVisible}
        data={data}
        onClose={(stored) => {
          setVisible(false);
          setRating([stored ?? []].flat()[0]?.rating ?? 0);
        }}
      />
    </>
  );
};

const Terms = () => {
  const [isVisible, setVisible] = useState(false);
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
        <Prompt />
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
