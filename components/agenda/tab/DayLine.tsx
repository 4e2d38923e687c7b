import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, Fill, Row, T } from '@/components/ui';
import { useRotation } from '@/lib/agenda/useRotation';
import { useArriving } from '@/lib/data/sync/syncState';
import { fmtLong, type Day } from '@/lib/format/dates';
import { firstName } from '@/lib/format/names';
import { counted } from '@/lib/format/words';

import { useActions } from '../ActionsProvider';

type Props = { date: Day; isToday: boolean; count: number };

/** The day in words, with whose turn it is or the free times to tell others of. */
export function DayLine({ date, isToday, count }: Props) {
  const router = useRouter();
  const { newAppointment } = useActions();
  const { on, next } = useRotation();
  const arriving = useArriving();
  return (
    <Row>
      {/* In large letters the line ends before the dot. */}
      <Fill least={100}>
        <T size={14} weight="700">
          {arriving ? fmtLong(date) : `${fmtLong(date)} ·\u00a0${counted(count, 'horário')}`}
        </T>
      </Fill>
      {/* The buttons are larger to the finger than to the eye. */}
      <View style={{ marginVertical: -5, marginHorizontal: -12 }}>
        {on && isToday && next ? (
          <Button
            small
            variant="ghost"
            icon="swap-horizontal-outline"
            label={`Vez: ${firstName(next.name)}`}
            accessibilityLabel={`Próximo da vez: ${next.name}. Agendar`}
            onPress={() => newAppointment({ date, ...(next.id && { memberId: next.id }) })}
          />
        ) : (
          <Button
            small
            variant="ghost"
            icon="megaphone-outline"
            label="Divulgar vagos"
            onPress={() => router.push('/horarios-vagos')}
          />
        )}
      </View>
    </Row>
  );
}
