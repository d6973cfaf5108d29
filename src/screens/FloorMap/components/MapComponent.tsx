/*
 * Draws the plan in a web page and keeps that page in step with the props. A start script gives it
 * the fixed values, after which three effects send the items, the floor and the selection whenever
 * one of them changes. In the other direction, the page reports a chosen item by a message, which
 * goes to onResourceSelected. Nothing is kept in the page that the props couldn't restore, so it
 * may be thrown away and loaded again.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { getAvailabilityLook } from '~/components/AvailabilitySheet';
import { useCondoColors } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { useAppState } from '~/platform/appState';
import {
  getInjectableJSMessage,
  getWebviewScript,
  toLiteral,
  WebView,
  type WebViewHandle,
  type WebViewMessageEvent,
} from '~/platform/webView';
import type { CondoDocument } from '~/server/meteor/documents';
import { gStyles, IS_ANDROID } from '~/theme';
import { getItemId, type MapItem } from '../floorMapRules';
import { mapHtml } from './mapHtml';
import { isSelectResourceCommand, readPageMessage } from './pageMessages';

interface MapComponentProps {
  resources: readonly MapItem[];
  floorNumber: number;
  floors: CondoDocument['floors'];
  selectedResource?: MapItem;
  /**
   * Called without an item when the message carries none, which clears the selection.
   */
  onResourceSelected: (item?: MapItem) => void;
}

/**
 * Takes the words from the same source as the sheet, so that the plan and the sheet name a state
 * alike. Occupied isn't a status of its own there but a flag.
 */
const getStatusTexts = () => ({
  available: getAvailabilityLook({ status: 'available' }).text,
  booked: getAvailabilityLook({ status: 'booked' }).text,
  closed: getAvailabilityLook({ status: 'closed' }).text,
  occupied: getAvailabilityLook({ isOccupied: true }).text,
});

const MapComponentInner = ({
  resources,
  floorNumber,
  floors,
  selectedResource,
  onResourceSelected,
}: MapComponentProps) => {
  const { primary } = useCondoColors();
  const page = useRef<WebViewHandle>(null);
  // Counts finished loads only to run the effects again: going from 0 to 1 sends the items, the
  // floor and the selection once more, though none of them has changed.
  const [loads, setLoads] = useState(0);
  // A text compares by value, so a reload that brings a new object for the same item doesn't
  // select it in the page again.
  const selectedId = selectedResource && getItemId(selectedResource);

  // What is sent before the page has started has no effect, so all of it goes out again then. It may start several times.
  useEffect(() => {
    // The optional call does nothing while the page hasn't defined the function yet. The closing
    // true gives the script a plain result, as the web view expects on iOS.
    page.current?.injectJavaScript(`window.setMapResources?.(${toLiteral(resources)}); true;`);
  }, [resources, loads]);
  useEffect(() => {
    page.current?.injectJavaScript(getInjectableJSMessage({ name: 'map:goto_floor', level: floorNumber }));
  }, [floorNumber, loads]);
  useEffect(() => {
    page.current?.injectJavaScript(getInjectableJSMessage({ name: 'map:select_resource', id: selectedId }));
  }, [selectedId, loads]);

  // A message that can't be read is logged and dropped, so it doesn't bring down the screen.
  // Messages other than a selection are ignored.
  const receive = ({ nativeEvent }: WebViewMessageEvent) => {
    try {
      const message = readPageMessage(nativeEvent.data);
      if (isSelectResourceCommand(message)) onResourceSelected(message?.data);
    } catch (error) {
      console.warn('Error parsing message from WebView:', error);
    }
  };

  // Each value is written into the script by toLiteral, and all of them are set before test() is
  // called. The floor here is only the one to start with; later changes reach the page through the
  // effect above.
  const start = `
    window.SELECTED_FLOOR = ${toLiteral(floorNumber)};
    window.API_SERVER = ${toLiteral(appConfig().api_server)};
    window.FLOORS = ${toLiteral(floors)};
    window.ACCENT = ${toLiteral(primary)};
    window.STATUS_TEXTS = ${toLiteral(getStatusTexts())};
    test();`;
  return (
    <WebView
      ref={page}
      source={{ html: mapHtml }}
      originWhitelist={['*']}
      mixedContentMode="always"
      cacheEnabled={false}
      scalesPageToFit={IS_ANDROID}
      injectedJavaScript={getWebviewScript(start)}
      onMessage={receive}
      onLoadEnd={() => setLoads((before) => before + 1)}
      onError={({ nativeEvent }) => console.warn('The floor plan could not be shown', nativeEvent)}
      style={gStyles.utils.flex1}
    />
  );
};

/** The plan of a floor, drawn by a page. That isn't kept while the application rests in the background. */
export const MapComponent = (props: MapComponentProps) =>
  useAppState() === 'active' ? <MapComponentInner {...props} /> : <View style={gStyles.utils.flex1} />;
