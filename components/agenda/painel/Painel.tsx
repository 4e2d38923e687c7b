/*
 * Puts the panel together and holds the little state that its parts share: whether it is locked,
 * what somebody at the locked panel wants, and which appointment was tapped. Header and the back
 * key only record a wish while it is locked; ExitGate opens for that wish and calls pass, which
 * unlocks and then carries it out. A tap in the timeline sets the picked item, which opens
 * StatusSheet, and a choice there goes to the setStatus of the day. Unlocked, leaving and locking
 * happen at once.
 */
import { useContext, useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { backOr } from '@/components/home/backOr';
import { Ico, SIDE, T } from '@/components/ui';
import { useBackKey } from '@/components/ui/useBackKey';
import type { DayItem } from '@/lib/agenda/dayItems';
import { panelLayout } from '@/lib/agenda/painel/panelLayout';
import { useDisplay } from '@/lib/agenda/painel/useDisplay';
import { usePanelDay } from '@/lib/agenda/painel/usePanelDay';
import { usePanelLock } from '@/lib/agenda/painel/usePanelLock';
import { useOnline } from '@/lib/data/sync/online';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';
import { tap } from '@/native/haptics';

import { StatusSheet } from '../StatusSheet';
import { StatusLegend } from '../timeline/StatusLegend';

import { ExitGate } from './ExitGate';
import { Header } from './Header';
import { PanelStyle } from './look';
import { SideColumn } from './SideColumn';
import { Timeline } from './Timeline';

/** The board at the front desk, also for the eyes of clients. */
export function Painel() {
  const { sp } = useTheme();
  const { show } = useToast();
  const { width, height } = useWindowDimensions();
  const { top, bottom, left, right } = useSafeAreaInsets();
  // If both are off and nobody is being served, the side column is left out and the timeline has
  // the space to itself.
  const { proximo, fila } = useContext(PanelStyle).painel;
  const day = usePanelDay();
  const display = useDisplay();
  const { locked, lock, unlock } = usePanelLock();
  /** What somebody at the locked panel wants. */
  const [wish, setWish] = useState<'leave' | 'unlock' | null>(null);
  // The item as it was when tapped. The sheet gets the entry with the same id from the current
  // items instead, so it shows a status that has changed since, and gets nothing once the
  // appointment is gone from the day.
  const [picked, setPicked] = useState<DayItem | null>(null);
  // While locked, the back key asks to leave just as the close button does, instead of slipping
  // past the gate.
  useBackKey(locked ? () => setWish('leave') : null);

  const leave = () => backOr('/');
  // Runs after the gate has let somebody through. Setting the wish to null doesn't change the
  // value this render has read, so the comparison below still sees what was asked for. With
  // 'leave' the panel unlocks and closes; with 'unlock' it stays open and says so.
  const pass = () => {
    setWish(null);
    unlock();
    if (wish === 'leave') leave();
    else show('Painel destravado.');
  };
  // Side by side, the columns share the width 4 to 7. Stacked, the side column scrolls within at
  // most 45% of the height and the timeline starts from 25%: 360 and 200 on a screen 800 high.
  const isWide = panelLayout(width, height) === 'paisagem';
  const isNarrow = width < 520;
  const gap = sp(12);
  // The safe area insets are added to this, so nothing lies beneath a notch or a system bar.
  const side = isNarrow ? sp(SIDE) : gap;
  return (
    <View
      style={{
        flex: 1,
        gap,
        paddingTop: gap + top,
        paddingBottom: gap + bottom,
        paddingLeft: side + left,
        paddingRight: side + right,
      }}
    >
      <Header
        now={day.now}
        display={display}
        locked={locked}
        onLock={() => (locked ? setWish('unlock') : lock())}
        onLeave={() => (locked ? setWish('leave') : leave())}
      />
      <OfflineNote />
      <View style={{ gap: sp(4) }}>
        <StatusLegend counts={day.counts} scroll={isNarrow} />
        {display.goesDark && (
          <T size={13} tone="muted">
            Tela ligada: este navegador não deixa; ajuste o tempo de tela do aparelho.
          </T>
        )}
      </View>
      <View style={{ flex: 1, flexDirection: isWide ? 'row' : 'column', gap }}>
        {(day.serving.length > 0 || proximo || fila) && (
          <ScrollView
            showsVerticalScrollIndicator={false}
            style={isWide ? { flex: 4 } : { flexGrow: 0, maxHeight: 0.45 * height }}
            contentContainerStyle={{ gap }}
          >
            <SideColumn day={day} />
          </ScrollView>
        )}
        <Timeline
          day={day}
          locked={locked}
          onBlock={(item) => {
            tap();
            // Also while locked: a status can be set without the gate, and the sheet is told of
            // the lock through stays.
            setPicked(item);
          }}
          style={isWide ? { flex: 7 } : { flexGrow: 1, flexShrink: 0, flexBasis: 0.25 * height }}
        />
      </View>
      <StatusSheet
        item={picked && day.items.find(({ a }) => a.id === picked.a.id)}
        stays={locked}
        onPick={(item, status) => void day.setStatus(item, status)}
        onClose={() => setPicked(null)}
      />
      <ExitGate visible={wish !== null} onClose={() => setWish(null)} onPassed={pass} />
    </View>
  );
}

function OfflineNote() {
  const { c, fs, sp } = useTheme();
  // Tied to the connection alone, so the note goes by itself when the device is online again.
  if (useOnline()) return null;
  return (
    <View
      role="alert"
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: sp(10),
        padding: sp(12),
        borderRadius: sp(14),
        backgroundColor: c.dangerSoft,
      }}
    >
      <Ico name="cloud-offline-outline" size={fs(20)} color={c.danger} />
      <T weight="700" tone="danger" style={{ flex: 1 }}>
        Sem conexão. Você pode continuar marcando; sincroniza quando a internet voltar.
      </T>
    </View>
  );
}
