/*
 * Draws the top of the home screen: a greeting by the hour, and buttons for search, hiding amounts
 * and notifications. It wraps AreaHeader with the services area as the current one. The eye button
 * flips hideValues in the shared preferences, so the choice is not local to this header. The dot
 * on the bell joins what the parent reports with what useClientNews finds.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { IconButton } from '@/components/ui';
import { useClientNews } from '@/lib/agenda/avisos/useClientNews';
import { useAuth } from '@/lib/conta/AuthProvider';
import { useNow } from '@/lib/format/useNow';
import { greeting } from '@/lib/home/greeting';
import { useProfile } from '@/lib/perfil/ProfileProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';

import { AreaHeader } from '../AreaHeader';

/** Greets, and leads to what is needed from everywhere. `news` puts a dot on the bell, and so does what a client did. */
export function HomeHeader({ news }: { news: boolean }) {
  const { push } = useRouter();
  const { user } = useAuth();
  const { profile } = useProfile();
  const { prefs, setPrefs } = useTheme();
  const { isUnseen } = useClientNews();
  // getHours reads the hour in the device's own time zone, which is the one a greeting should
  // follow.
  const hour = new Date(useNow()).getHours();
  const hidden = prefs.hideValues;
  return (
    <AreaHeader
      current="servicos"
      subtitle={greeting(hour, profile.name, user?.identifier)}
      right={
        <View style={{ flexDirection: 'row', gap: 6 }}>
          <IconButton icon="search-outline" label="Buscar" onPress={() => push('/busca')} />
          <IconButton
            icon={hidden ? 'eye-off-outline' : 'eye-outline'}
            label={hidden ? 'Mostrar valores' : 'Ocultar valores'}
            onPress={() => setPrefs({ hideValues: !hidden })}
          />
          <View>
            <IconButton icon="notificacoes" label="Notificações" onPress={() => push('/notificacoes')} />
            {(news || isUnseen) && <Dot />}
          </View>
        </View>
      }
    />
  );
}

/**
 * Lies over the corner of the bell, placed against the View that wraps both, so the two must stay
 * in that wrapper. With pointerEvents at none, a tap on the dot still reaches the button beneath
 * it.
 */
function Dot() {
  const { c } = useTheme();
  return (
    <View
      style={{
        position: 'absolute',
        top: 8,
        right: 8,
        width: 11,
        height: 11,
        borderRadius: 6,
        borderWidth: 2,
        borderColor: c.surface2,
        backgroundColor: c.accentInk,
        pointerEvents: 'none',
      }}
    />
  );
}
