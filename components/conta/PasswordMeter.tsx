/*
 * Shows the strength of a password as four bars and a label, with a checklist of the rules below.
 * Score and rules are computed anew from the password and the address at each render, so nothing
 * here can lag behind the input.
 */
import { View } from 'react-native';

import { Ico } from '@/components/ui/Ico';
import { T, type Tone } from '@/components/ui/T';
import { passwordRules, passwordScore, SCORE_LABEL, type Score } from '@/lib/conta/password';
import { useTheme } from '@/lib/theme/ThemeProvider';

/**
 * `Record<Score, …>` makes the compiler demand a tone for each score. The tone also indexes the
 * theme colours as `c[tone]`, which is why `default` is excluded. Scores 3 and 4 share green and
 * differ in the number of bars and the label.
 */
const TONE: Record<Score, Exclude<Tone, 'default'>> = {
  0: 'muted',
  1: 'danger',
  2: 'warn',
  3: 'green',
  4: 'green',
};

/** How strong a new password is, and which rules it still misses. */
export function PasswordMeter({ password, email }: { password: string; email: string }) {
  const { c, fs, sp } = useTheme();
  // Bars 1 up to the score are filled: a score of 2 paints bars 1 and 2 in `warn` and leaves 3 and
  // 4 in `surface2`, while 0 fills none.
  const score = passwordScore(password, email);
  const tone = TONE[score];
  return (
    <View style={{ marginTop: sp(-4), marginBottom: sp(14), gap: 6 }}>
      <View style={{ flexDirection: 'row', gap: 6 }}>
        {[1, 2, 3, 4].map((bar) => (
          <View
            key={bar}
            style={{
              flex: 1,
              height: 5,
              borderRadius: 3,
              backgroundColor: bar <= score ? c[tone] : c.surface2,
            }}
          />
        ))}
      </View>
      <T
        size={13}
        weight="700"
        tone={tone}
        accessibilityLiveRegion="polite"
        accessibilityLabel={`Força da senha: ${SCORE_LABEL[score]}`}
      >
        Força: {SCORE_LABEL[score]}
      </T>
      {passwordRules(password, email).map(({ id, label, ok }) => (
        <View
          key={id}
          accessible
          aria-label={`${label}: ${ok ? 'ok' : 'falta'}`}
          style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}
        >
          <Ico
            name={ok ? 'checkmark-circle' : 'ellipse-outline'}
            size={fs(16)}
            color={ok ? c.green : c.muted}
          />
          <T size={13} tone={ok ? 'default' : 'muted'} style={{ flex: 1 }}>
            {label}
          </T>
        </View>
      ))}
    </View>
  );
}
