/*
 * Shows a fallback in place of a screen that threw, reports the error and offers two ways out,
 * another try or the start page. Reporting runs in an effect, after the fallback is drawn. Both
 * buttons end in the caller's retry; the second one first tries to change the route.
 */
import { router } from 'expo-router';
import { useEffect } from 'react';
import { Pressable, Text, useColorScheme, View } from 'react-native';

import { messageOf } from '@/lib/data/sync/netError';
import { flush, trackError } from '@/lib/home/events/track';

/**
 * error is unknown because JavaScript can throw any value, not just an Error; messageOf makes a
 * text of it for the detail line.
 */
type Props = { error: unknown; retry: () => void };

/**
 * Fixed here so that no theme provider is needed. Any scheme but 'dark', a missing one included,
 * gets the light colours.
 */
const DARK = { bg: '#0B1220', text: '#E8ECF3', muted: '#9AA6B8' };
const LIGHT = { bg: '#F3F5F9', text: '#0F172A', muted: '#5B6476' };

/** Stands in for a screen that failed. It draws nothing by the app's own parts: one of them may be what failed. */
export function ErrorScreen({ error, retry }: Props) {
  const colors = useColorScheme() === 'dark' ? DARK : LIGHT;

  // Hangs on error, so a redraw with the same error does not report it again, while a new one is
  // reported. flush comes after trackError so that this event is already noted when sending
  // starts; nothing waits for it.
  useEffect(() => {
    trackError(error, 'tela');
    void flush();
  }, [error]);

  // The route changes before the retry, so that the retry does not simply draw the failed screen
  // again. retry stands outside the try block and runs even if replace throws.
  const goHome = () => {
    try {
      router.replace('/');
    } catch {
      // Without a router to leave by, another try is all there is.
    }
    retry();
  };
  // The detail at the bottom is cut to 200 characters, so a message of 500 shows its first 200 and
  // cannot crowd out the buttons. It is selectable so that it can be copied.
  return (
    <View
      style={{
        flex: 1,
        alignItems: 'center',
        justifyContent: 'center',
        padding: 24,
        backgroundColor: colors.bg,
      }}
    >
      <View style={{ width: '100%', maxWidth: 420, gap: 14 }}>
        <Text role="heading" style={{ color: colors.text, fontSize: 24, fontWeight: '800' }}>
          Algo deu errado nesta tela
        </Text>
        <Text style={{ color: colors.muted, fontSize: 16, lineHeight: 23 }}>
          Seus dados continuam salvos no aparelho. Tente de novo; se repetir, volte ao início ou feche e abra
          o app.
        </Text>
        <Choice label="Tentar de novo" onPress={retry} ink="#FFFFFF" fill="#0F766E" border="#0F766E" />
        <Choice
          label="Voltar ao início"
          onPress={goHome}
          ink={colors.text}
          fill="transparent"
          border={colors.muted}
        />
        <Text selectable style={{ color: colors.muted, fontSize: 12 }}>
          Detalhe técnico: {messageOf(error).slice(0, 200)}
        </Text>
      </View>
    </View>
  );
}

type ChoiceProps = { label: string; onPress: () => void; ink: string; fill: string; border: string };

/**
 * Takes its colours as props, so it works without a theme. The 48 is a minimum height: a label in
 * large letters can make the button taller.
 */
function Choice({ label, onPress, ink, fill, border }: ChoiceProps) {
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={{
        minHeight: 48,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: 14,
        borderWidth: 1,
        borderColor: border,
        backgroundColor: fill,
      }}
    >
      <Text style={{ color: ink, fontSize: 16, fontWeight: '700' }}>{label}</Text>
    </Pressable>
  );
}
