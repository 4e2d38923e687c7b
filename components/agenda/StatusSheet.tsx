/*
 * Opens a dialog for one visit, in which a press picks the step it moves to. `StatusSheet` decides
 * whether the dialog shows, and mounts `Steps` only while there is an item. A pick is reported
 * through `onPick` and then the sheet closes; it changes no record itself. Unless `stays` is set,
 * there is also a button that leaves for the screen of the visit.
 */
import { useRouter } from 'expo-router';
import { ScrollView, View } from 'react-native';

import { Button, Press, T } from '@/components/ui';
import { Overlay } from '@/components/ui/Overlay';
import { PANEL_LABEL, PANEL_STATUSES, statusStyle, type PanelStatus } from '@/lib/agenda/atendimento/status';
import type { DayItem } from '@/lib/agenda/dayItems';
import { firstName } from '@/lib/format/names';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  /** The visit to move; without one, nothing is shown. */
  item?: DayItem | null;
  onClose: () => void;
  /**
   * Also called when the pressed step is the one the visit already has, since that button is
   * marked as selected but not disabled.
   */
  onPick: (item: DayItem, status: PanelStatus) => void;
  fullName?: boolean;
  /** Without a way to the visit itself. */
  stays?: boolean;
};

/** Asks for the step to which a visit moves. */
export function StatusSheet(props: Props) {
  // The item doubles as the open flag, so `onClose` has to make the parent clear it; otherwise the
  // dialog stays.
  const { item, onClose } = props;
  const { c, sp } = useTheme();
  return (
    <Overlay
      visible={Boolean(item)}
      onClose={onClose}
      label="Status do atendimento"
      kind="dialog"
      panelStyle={{
        width: '92%',
        maxWidth: 640,
        padding: sp(18),
        borderRadius: sp(24),
        borderWidth: 1,
        borderColor: c.border,
        backgroundColor: c.surface,
      }}
    >
      {item && <Steps {...props} item={item} />}
    </Overlay>
  );
}

/**
 * The added type rules out a null or missing `item`, so nothing below has to check for it.
 */
function Steps({ item, onClose, onPick, fullName, stays }: Props & { item: DayItem }) {
  const { c, isDark, sp } = useTheme();
  const router = useRouter();
  const colors = statusStyle(c, isDark);
  // `||` and not `??`, because a name of blanks trims to an empty string and must fall back as
  // well, just like a visit without a client.
  const name = item.client?.name.trim() || 'Cliente';

  const pick = (status: PanelStatus) => {
    // The pick goes out before the parent is told to clear the item. Nothing is awaited, so the
    // sheet doesn't stay open until a change is stored.
    onPick(item, status);
    onClose();
  };
  const open = () => {
    // Closes first, so that the dialog doesn't stand over the screen that is pushed next.
    onClose();
    router.push(`/agendamento/${item.a.id}`);
  };

  return (
    <ScrollView
      testID="status-sheet"
      style={{ flexShrink: 1, outlineColor: 'transparent' }}
      contentContainerStyle={{ gap: sp(14) }}
    >
      <View>
        <T heading={2} size={20} weight="800">
          {fullName ? name : firstName(name)}
        </T>
        <T size={15} tone="muted">{`${item.a.time} · ${item.a.service}`}</T>
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: sp(10) }}>
        {PANEL_STATUSES.map((status) => {
          // Looked up by status, so a step added to `PANEL_STATUSES` needs its colours in
          // `statusStyle` too, or this destructuring throws.
          const { fg, bg } = colors[status];
          // The current step gets a border of 3 in the full colour, the others one of 1 with `44`
          // added as alpha, about 27%. That suffix works only while `fg` is a six-digit hex
          // colour.
          const isCurrent = status === item.st;
          return (
            <Press
              key={status}
              testID={`painel-status-${status}`}
              label={PANEL_LABEL[status]}
              selected={isCurrent}
              onPress={() => pick(status)}
              style={{
                flexGrow: 1,
                flexBasis: '40%',
                minHeight: sp(56),
                alignItems: 'center',
                justifyContent: 'center',
                padding: sp(8),
                borderRadius: sp(16),
                borderWidth: isCurrent ? 3 : 1,
                borderColor: isCurrent ? fg : `${fg}44`,
                backgroundColor: bg,
              }}
            >
              <T size={15} weight="800" style={{ color: fg, textAlign: 'center' }}>
                {PANEL_LABEL[status]}
              </T>
            </Press>
          );
        })}
      </View>
      {!stays && (
        <View testID="status-abrir">
          <Button label="Abrir agendamento" variant="secondary" icon="open-outline" onPress={open} />
        </View>
      )}
      <Button label="Fechar" variant="ghost" onPress={onClose} />
    </ScrollView>
  );
}
