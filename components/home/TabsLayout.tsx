import { Redirect, Tabs } from 'expo-router';
import type { PropsWithChildren } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { InTabsContext, Loading, Screen, SkeletonList } from '@/components/ui';
import { useKeyboardOpen } from '@/components/ui/useKeyboardOpen';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useAgenda, useData } from '@/lib/data/records/DataProvider';
import { today } from '@/lib/format/dates';
import { TAB_SPECS, tabsShown } from '@/lib/home/tabs';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { tap } from '@/native/haptics';

import { SleepsUnseen } from './SleepsUnseen';
import { TabIcon } from './TabIcon';
import { useOpenTab } from './useOpenTab';

/** The tabs of one work area: that of the open tab. */
export function TabsLayout() {
  const { c, fs, ready, prefs } = useTheme();
  const auth = useAuth();
  const { bottom } = useSafeAreaInsets();
  const { width } = useWindowDimensions();
  const current = useOpenTab();
  const isTyping = useKeyboardOpen();

  if (!auth.ready || !ready) return <Loading />;
  if (!auth.user) return <Redirect href="/login" />;

  const shown = tabsShown(current, prefs);
  const inset = bottom > 0 ? bottom : 8;
  // Large letters grow as far as the longest of five titles still fits.
  const label = Math.min(fs(width < 380 ? 11 : 12), Math.min(width, TABS_WIDTH) / 30);
  const lineHeight = Math.round(label * 1.4);
  return (
    <InTabsContext value={true}>
      <Tabs
        screenOptions={{
          headerShown: false,
          sceneStyle: { backgroundColor: c.bg },
          tabBarActiveTintColor: c.accentInk,
          tabBarInactiveTintColor: c.muted,
          tabBarAllowFontScaling: false,
          tabBarStyle: {
            display: isTyping ? 'none' : 'flex',
            height: Math.max(64, 47 + lineHeight) + inset,
            paddingTop: 6,
            paddingBottom: inset,
            // On a wide screen the tabs stand together, below the content.
            paddingHorizontal: Math.max(0, (width - TABS_WIDTH) / 2),
            backgroundColor: c.surface,
            borderTopColor: c.border,
          },
          tabBarItemStyle: { justifyContent: 'center', gap: 2 },
          tabBarIconStyle: { width: 56, height: 30 },
          tabBarLabelStyle: {
            fontSize: label,
            lineHeight,
            fontFamily: 'System', // as all other texts; the router would take another
            fontWeight: '700',
            margin: -5, // over the padding of the tab, which large letters need
            marginTop: 2,
          },
        }}
        screenListeners={{ tabPress: tap }}
        // The bar stands from the start: without it the router forgets which tab the address asked for.
        screenLayout={({ children, route }) => (
          <SleepsUnseen>
            <OnceRead tab={route.name}>{children}</OnceRead>
          </SleepsUnseen>
        )}
      >
        {TAB_SPECS.map((spec) => (
          <Tabs.Screen
            key={spec.name}
            name={spec.name}
            options={{
              title: spec.title,
              tabBarAccessibilityLabel: spec.title,
              tabBarIcon: ({ color, focused }) => (
                <TabIcon icon={spec.icon} color={String(color)} focused={focused} />
              ),
              // A tab without a link leaves the bar; its address still opens it.
              ...(!shown.includes(spec) && { href: null }),
            }}
          />
        ))}
      </Tabs>
    </InTabsContext>
  );
}

const TABS_WIDTH = 640;

/** They live with the days around today until all records are read: see `useAgenda()`. */
const OPEN_AT_ONCE = ['index', 'agenda'];

function OnceRead({ tab, children }: PropsWithChildren<{ tab: string }>) {
  const { ready } = useData();
  const { covers } = useAgenda();
  if (ready || (covers(today()) && OPEN_AT_ONCE.includes(tab))) return children;
  return (
    <Screen title="Preparando seu Velmora…">
      <SkeletonList n={5} />
    </Screen>
  );
}
