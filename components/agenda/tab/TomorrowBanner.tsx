import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Ico, T } from '@/components/ui';
import { Press } from '@/components/ui/Press';
import { tomorrowQueue } from '@/lib/agenda/tomorrowQueue';
import { useData } from '@/lib/data/DataProvider';
import { addDays, type Day } from '@/lib/format/dates';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** The way to tomorrow's reminders, while there is anyone to remind. */
export function TomorrowBanner({ today, large }: { today: Day; large?: boolean }) {
  const router = useRouter();
  const { c, fs, sp } = useTheme();
  const { appointments, clientById } = useData();
  const count = tomorrowQueue(appointments, clientById, addDays(today, 1)).length;
  if (count === 0) return null;

  const clients = `${count} cliente${count > 1 ? 's' : ''}`;
  const [title, text] = large
    ? ['Enviar lembretes de amanhã', `${clients} · mensagem e link de confirmação prontos`]
    : [`Lembretes de amanhã · ${clients}`];
  return (
    <Press
      testID="banner-lembretes-amanha"
      label={text ? `${title}. ${text}` : title}
      onPress={() => router.push('/lembretes-amanha')}
      shrinkTo={0.985}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 10,
        minHeight: 44,
        paddingHorizontal: sp(14),
        paddingVertical: sp(large ? 12 : 4),
        marginBottom: sp(large ? 14 : 6),
        borderRadius: 14,
        backgroundColor: c.area.mensagens.bg,
      }}
    >
      <Ico name="whatsapp" size={fs(large ? 26 : 20)} color={c.area.mensagens.fg} />
      <View style={{ flex: 1 }}>
        <T size={large ? 16 : 14} weight="700">
          {title}
        </T>
        {text && (
          <T size={13} tone="muted">
            {text}
          </T>
        )}
      </View>
      <Ico name="chevron-forward" size={fs(18)} color={c.muted} />
    </Press>
  );
}
