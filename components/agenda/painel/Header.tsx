/*
 * Draws the top row of the panel: logo, clock, title, connection and the buttons that act on the
 * panel. The settings in PanelStyle decide whether there is a big clock, and the width of the
 * window decides what is left out or shrunk to an icon. Header, Logo and Title each read the style
 * and the profile from context, so only the time, the display and the lock come in as props. The
 * headline has two places: in Title without a clock, under the row with one.
 */
import { useRouter } from 'expo-router';
import { useContext } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { Picture } from '@/components/publico/frame/Picture';
import { T } from '@/components/ui';
import { clockText, dateText } from '@/lib/agenda/painel/panelTexts';
import type { useDisplay } from '@/lib/agenda/painel/useDisplay';
import { capital } from '@/lib/format/words';
import { fillText } from '@/lib/perfil/pageLook';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { HeadBtn } from './buttons';
import { Connection } from './Connection';
import { PanelStyle } from './look';

type Props = {
  now: number;
  display: ReturnType<typeof useDisplay>;
  locked: boolean;
  /** Locks the panel, or asks who wants to unlock it. */
  onLock: () => void;
  onLeave: () => void;
};

/** The clock, whose panel it is, and what can be done with the panel itself. */
export function Header({ now, display, locked, onLock, onLeave }: Props) {
  const router = useRouter();
  const { sp } = useTheme();
  const { width } = useWindowDimensions();
  // PanelStyle has to be provided above this component; otherwise the default style is used and
  // the settings of the business have no effect.
  const { headline, painel } = useContext(PanelStyle);
  const { name } = useProfile().profile;
  const { clock } = painel;
  // Three widths matter here: below 760 the spacing, the clock and the buttons shrink, below 520
  // the full screen button goes, and below 1400 the two longer labels give way to their icons.
  const compact = width < 760;
  return (
    <>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignItems: 'center',
          columnGap: sp(compact ? 8 : 14),
          rowGap: sp(6),
        }}
      >
        <Logo />
        {clock && (
          <T size={compact ? 34 : 46} weight="900" style={{ fontVariant: ['tabular-nums'] }}>
            {clockText(now)}
          </T>
        )}
        {/* Beside the clock a phone has no room for it. */}
        {(!clock || width >= 520) && <Title now={now} />}
        <View
          style={{
            flexDirection: 'row',
            alignItems: 'center',
            columnGap: sp(compact ? 8 : 12),
            marginLeft: 'auto',
          }}
        >
          <Connection compact={compact} />
          {display.toggleFull && width >= 520 && (
            <HeadBtn
              icon={display.isFull ? 'contract' : 'expand'}
              label={display.isFull ? 'Sair da tela cheia' : 'Tela cheia'}
              onPress={() => void display.toggleFull?.()}
              compact={width < 1400}
            />
          )}
          {!locked && (
            <HeadBtn
              icon="color-palette-outline"
              label="Personalizar"
              onPress={() => router.push('/ajustes/personalizar')}
              compact={width < 1400}
            />
          )}
          <HeadBtn
            icon={locked ? 'lock-closed' : 'lock-open-outline'}
            label={locked ? 'Travado' : 'Travar'}
            active={locked}
            onPress={onLock}
            compact={compact}
          />
          <HeadBtn icon="close" label="Sair" onPress={onLeave} compact={compact} />
        </View>
      </View>
      {clock && headline && (
        <T size={18} weight="700">
          {fillText(headline, name)}
        </T>
      )}
    </>
  );
}

const HEIGHT = 52;
/**
 * Widest a logo may get, before scaling; HEIGHT is the height it has as long as it stays within
 * that.
 */
const WIDEST = 200;

function Logo() {
  const { logo } = useContext(PanelStyle);
  const { name } = useProfile().profile;
  const { sp } = useTheme();
  // Leaves before the division below, which needs the measures of a logo.
  if (!logo?.url) return null;
  // Factor that keeps the proportions when a logo at full height would be too wide. One of 600 by
  // 100 would be 312 wide at a height of 52, so it shrinks by 200 / 312 to 200 by about 33. A
  // square one would be 52 wide and keeps the factor 1.
  const shrunk = Math.min(1, WIDEST / ((HEIGHT * logo.w) / logo.h));
  return (
    <Picture
      url={logo.url}
      label={`Logo de ${name || 'seu negócio'}`}
      fit="contain"
      style={{ width: sp((shrunk * HEIGHT * logo.w) / logo.h), height: sp(shrunk * HEIGHT) }}
    />
  );
}

function Title({ now }: { now: number }) {
  const { headline, painel } = useContext(PanelStyle);
  const { name } = useProfile().profile;
  // With the clock on, the time already stands beside this, so the line below holds the day alone;
  // without it the time is appended to the day.
  const day = capital(dateText(now));
  return (
    <View style={{ flexGrow: 1, flexShrink: 1, flexBasis: 160 }}>
      {!painel.clock && (
        <T heading={1} size={26} weight="900">
          {fillText(headline, name) || name || 'Agenda de hoje'}
        </T>
      )}
      <T tone="muted" weight="600">
        {painel.clock ? day : `${day} · ${clockText(now)}`}
      </T>
    </View>
  );
}
