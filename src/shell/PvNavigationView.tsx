import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AlertHandle, ToastHandle } from '~/components/alerts';
import { FilePicker } from '~/components/FilePicker';
import { PvAlert, PvAlertProvider } from '~/components/PvAlert';
import { PvMeteorMonitor } from '~/components/PvMeteorMonitor';
import { PvProgressBar } from '~/components/PvProgressBar';
import { PvStatusBanner } from '~/components/PvStatusBanner';
import { PvStoreRating } from '~/components/PvStoreRating';
import { PvToast, PvToastProvider } from '~/components/PvToast';
import { CondoTz, useCondo, useUser } from '~/core/buildings';
import { appConfig } from '~/core/config';
import { useStatusNet } from '~/core/connectivity';
import { ErrorHandler } from '~/core/errors';
import { useKeyboardVisible } from '~/core/hooks';
import { PvCodePushStatus } from '~/core/updates';
import type { ChromeState } from '~/navigation/navigationObject';
import type { RegisteredScreen } from '~/navigation/registry';
import { useHiddenStatusBar } from '~/navigation/useHiddenStatusBar';
import { useSwipeBack } from '~/navigation/useSwipeBack';
import { useScreenFocus } from '~/platform/screenFocus';
import { color, IS_ANDROID, IS_IOS, ifIphoneX, useBottomInset } from '~/theme';
import { t } from '~/translations';
import { ConnectionNotice } from './ConnectionNotice';
import { ContentGate } from './ContentGate';
import { Cover } from './Cover';
import { PvNoInternet } from './gates/PvNoInternet';
import { SignupSuccess } from './gates/SignupSuccess';
import { BOTTOM_MENU_HEIGHT, MenuBar } from './MenuBar';
import { PvNavBarTop } from './PvNavBarTop';
import { getReportButtons } from './reportButton';
import { useCanSeeScreen } from './screenRights';
import { isInModal, type ScreenType } from './screenType';
import { UpdateBanner } from './UpdateBanner';
import { useFloatingBar } from './useFloatingBar';
import { useHomeChecks } from './useHomeChecks';

interface Props {
  componentId: string;
  type: ScreenType;
  /** Of the stack root for its tabs too. */
  screen: RegisteredScreen;
  needsCondo?: boolean;
  /** With which the screen was opened. */
  properties: Record<string, unknown>;
  chrome: ChromeState;
  children: ReactNode;
}

/** The room of the phone's own bars. */
const useMargins = (type: ScreenType) => {
  const { top } = useSafeAreaInsets();
  const bottom = useBottomInset();
  if (!IS_IOS) return { top, bottom };
  return { top: isInModal(type) ? 8 : ifIphoneX(30, 0), bottom };
};

/** What stands around every screen, and what stands in for it while it can't be shown. */
export const PvNavigationView = ({ componentId, type, screen, needsCondo, properties, chrome, children }: Props) => {
  const { noNavLeftButton, closeFn, title, permissions } = chrome;
  const { offlineBanner, hideTabBar, isBottomAreaDisabled, isBuildingIconDisabled, isGalleryModal, showProgressBar } =
    screen;
  useSwipeBack(!closeFn);
  const condo = useCondo();
  // At once, since the screen within reads its dates in this zone while it draws.
  CondoTz.instance.setTZ(condo.info?.timezone);
  const { role, pending } = useUser();
  const canSeeScreen = useCanSeeScreen(permissions);
  // What stands in for a screen needs the bar that the screen does without.
  const isReplaced = !canSeeScreen || (needsCondo && condo.isAllBuildings);
  const fullScreen = chrome.fullScreen && !isReplaced;
  const noNavBar = chrome.noNavBar && !isReplaced;
  // A cover must not lie over the only way back, which some screens have within.
  const staysUsable = offlineBanner || (type !== 'root' && (noNavBar || noNavLeftButton || isGalleryModal));
  const { statusOnline, onlineMeteor, onRetry } = useStatusNet(staysUsable);
  const isCutOff = !statusOnline && !staysUsable;
  // The buttons of a screen would mean nothing over what stands in for it.
  const isShown = canSeeScreen && (!needsCondo || Boolean(condo.id)) && !isCutOff;
  const { offset, isShown: isBarShown } = useFloatingBar(chrome.header);
  useHiddenStatusBar(isGalleryModal || (fullScreen && !isBarShown));
  const isKeyboardVisible = useKeyboardVisible();

  const subtitle = chrome.subtitle ?? (condo.name || t('ALL_BUILDING'));
  const margins = useMargins(type);
  const hasMenuBar = type === 'root' && !hideTabBar;
  const bottomMargin =
    isBottomAreaDisabled || (IS_ANDROID && isKeyboardVisible)
      ? 0
      : margins.bottom + (hasMenuBar ? BOTTOM_MENU_HEIGHT : 0);
  const isBarInSight = !noNavBar || chrome.header || isBarShown;
  const [barBottom, setBarBottom] = useState(0);
  const alert = useRef<AlertHandle>(null);
  const toast = useRef<ToastHandle>(null);
  const [isMonitorShown, setMonitorShown] = useState(appConfig().showPerformanceChart);
  useHomeChecks(chrome.idScreen, alert);
  const frame = useScreenFocus(properties);
  useEffect(() => void ErrorHandler.markAppSafe(), []);

  return (
    <PvAlertProvider alertRef={alert}>
      <Cover by={pending && <SignupSuccess fromLogin />}>
        <StatusBar barStyle="dark-content" />
        {isMonitorShown && !isGalleryModal && <PvMeteorMonitor type={type} idScreen={chrome.idScreen} />}
        <View ref={frame} style={[styles.screen, { marginTop: fullScreen ? 0 : margins.top }]}>
          {!isGalleryModal && isBarInSight && (
            <Animated.View
              testID="chrome.topBar"
              onLayout={({ nativeEvent: { layout } }) => setBarBottom(layout.y + layout.height)}
              style={[
                styles.topBar,
                noNavBar && [styles.floating, { transform: [{ translateY: offset }] }],
                // Its ground lies under the clock too.
                fullScreen && { paddingTop: margins.top },
              ]}
            >
              <PvNavBarTop
                type={type}
                title={title}
                navSubtitle={role ? subtitle : undefined}
                isBuildingIconDisabled={isBuildingIconDisabled}
                noNavLeftButton={noNavLeftButton}
                buttons={isShown ? [...getReportButtons(chrome.idScreen, condo.id, properties), ...chrome.buttons] : []}
                closeFn={closeFn}
                componentId={componentId}
                onTitlePress={appConfig().isDevelopement ? () => setMonitorShown(!isMonitorShown) : undefined}
              />
            </Animated.View>
          )}
          <View style={[styles.content, { marginBottom: bottomMargin }]}>
            <PvToastProvider toastRef={toast}>
              <Cover by={isCutOff && <PvNoInternet onRetry={onRetry} />}>
                <ContentGate {...{ canSeeScreen, permissions, needsCondo }}>{children}</ContentGate>
              </Cover>
              {!statusOnline && offlineBanner && <PvStatusBanner />}
              {!onlineMeteor && !isCutOff && (statusOnline || !offlineBanner) && <ConnectionNotice onRetry={onRetry} />}
              {showProgressBar && <PvProgressBar />}
              <PvToast ref={toast} top={noNavBar && isBarInSight ? barBottom : 0} />
            </PvToastProvider>
          </View>
          {hasMenuBar && !isKeyboardVisible && (
            <View style={styles.menuBar}>
              <MenuBar bottomInset={margins.bottom} />
            </View>
          )}
        </View>
        {!isGalleryModal && <UpdateBanner idScreen={chrome.idScreen} />}
        <FilePicker />
        {isShown && <PvStoreRating />}
        <PvCodePushStatus />
        <PvAlert ref={alert} />
      </Cover>
    </PvAlertProvider>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: color.background.white },
  topBar: { zIndex: 1, backgroundColor: color.background.white },
  floating: { position: 'absolute', top: 0, left: 0, right: 0 },
  content: { flex: 1, backgroundColor: color.mainBackground },
  menuBar: { position: 'absolute', bottom: 0, left: 0, right: 0 },
});
