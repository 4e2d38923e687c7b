/*
 * Switches the automatic notices on and off and sets their times, reading and writing one settings
 * record through `useAutomation`. The switch rows come from the NOTICES table, which ties each row
 * to the field it flips and to its name in the toast. A press saves just the changed field at
 * once, so there is no form to submit. The hour choice appears only while the daily summary is on,
 * and the pró-labore day stands apart from the table.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';

import { Button, ChoiceField, Choices, ListItem, Panel } from '@/components/ui';
import type { AutomationSettings } from '@/lib/pessoal/automacoes/records';
import { useAutomation } from '@/lib/pessoal/automacoes/useAutomation';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

const HOURS = [17, 18, 19, 20, 21, 22];
/**
 * No day goes past 25, so each of them exists in every month, February included.
 */
const DAYS = [1, 5, 10, 15, 20, 25];

/** Which notices the app sends by itself, and when. */
export function NoticesPanel() {
  const { push } = useRouter();
  const { settings, save } = useAutomation();
  const { show } = useToast();
  const { sp } = useTheme();
  const { dailyEnabled, dailyHour, prolaboreDay } = settings;
  // `settings` is still the record this render was drawn with, from before the save. That is why
  // the toast reads the other way round: a field that was true has just been turned off, so it
  // says "desligado".
  const turn = ({ field, name }: Notice) => {
    save({ [field]: !settings[field] });
    show(`${name} ${settings[field] ? 'desligado' : 'ligado'}.`);
  };
  return (
    <Panel title="Avisos automáticos">
      {NOTICES.map((notice) => {
        const { field, title, about } = notice;
        const isOn = settings[field];
        // The row and the hour choice come back as an array, each with its own key, so the choice
        // lands right under the daily row. For the other notices the second slot is `false`, which
        // React leaves out.
        return [
          <ListItem
            key={field}
            title={title}
            subtitle={typeof about === 'string' ? about : about(settings)}
            right={isOn ? 'Ligado' : 'Desligado'}
            rightTone={isOn ? 'green' : 'muted'}
            chevron={false}
            wrap
            onPress={() => turn(notice)}
          />,
          field === 'dailyEnabled' && dailyEnabled && (
            <View
              key="hours"
              role="group"
              aria-label="Hora do resumo do dia"
              style={{ paddingVertical: sp(10) }}
            >
              <Choices
                options={HOURS.map((hour) => [hour, `${hour}h`])}
                value={dailyHour}
                onChange={(hour) => save({ dailyHour: hour })}
              />
            </View>
          ),
        ];
      })}
      <View style={{ paddingTop: sp(14) }}>
        <ChoiceField
          label="Dia de tirar o pró-labore"
          options={[[null, 'Não avisar'], ...DAYS.map((day) => [day, `Dia ${day}`] as const)]}
          value={prolaboreDay}
          onChange={(day) => save({ prolaboreDay: day })}
        />
      </View>
      <Button
        small
        variant="secondary"
        icon="notifications-outline"
        label="Permitir notificações neste aparelho"
        onPress={() => push('/ajustes/notificacoes')}
        style={{ marginBottom: sp(8) }}
      />
    </Panel>
  );
}

interface Notice {
  /**
   * `turn` negates whatever the field holds, so only on/off fields may be left in this union. A
   * new setting of another kind has to join the exclusions.
   */
  field: Exclude<keyof AutomationSettings, 'id' | 'createdAt' | 'updatedAt' | 'dailyHour' | 'prolaboreDay'>;
  title: string;
  /**
   * A function where the subtitle depends on the current settings, otherwise fixed text.
   */
  about: string | ((settings: AutomationSettings) => string);
  /** As the toast calls it. */
  name: string;
}

/**
 * The rows appear on the screen in this order.
 */
const NOTICES: Notice[] = [
  {
    field: 'dailyEnabled',
    title: 'Resumo do dia',
    about: ({ dailyEnabled, dailyHour }) =>
      dailyEnabled ? `Todo dia às ${dailyHour}h: quanto entrou e o que vem amanhã` : 'Desligado',
    name: 'Resumo do dia',
  },
  {
    field: 'weeklyEnabled',
    title: 'Relatório semanal',
    about: 'Segunda de manhã: a semana comparada à anterior',
    name: 'Relatório semanal',
  },
  {
    field: 'stockPush',
    title: 'Estoque baixo',
    about: 'Um aviso por dia quando há produtos no mínimo',
    name: 'Aviso de estoque',
  },
  {
    field: 'birthdayPush',
    title: 'Aniversariantes do dia',
    about: 'Às 8h, quem faz aniversário hoje (para mandar parabéns)',
    name: 'Aviso de aniversariantes',
  },
  {
    field: 'returnPush',
    title: 'Quem volta hoje?',
    about: 'Às 9h, quantos clientes estão no dia de voltar (para chamar no WhatsApp)',
    name: 'Aviso de quem volta hoje',
  },
  {
    field: 'invitePush',
    title: 'Boas-vindas e marcos',
    about: 'Às 9h, quantos convites de 1ª visita e marcos estão prontos para enviar',
    name: 'Aviso de boas-vindas e marcos',
  },
];
