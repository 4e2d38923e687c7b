/*
 * Lists the comments that clients allow to be shown and lets a press hide or show each one. The
 * visible state comes with each testimonial from testimonials, and a press stores only the
 * ratingHidden mark on its appointment. Ratings that isGood turns down are listed too, but cannot
 * be switched.
 */
import { ListItem, Nothing, Panel, T } from '@/components/ui';
import { isGood, testimonials, type Testimonial } from '@/lib/clientes/ratings';
import { useData } from '@/lib/data/records/DataProvider';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

/**
 * Limits the rows only; the number in the panel's title counts all testimonials.
 */
const MOST = 40;

/** What clients allow to be shown, and whether the public page shows it. */
export function TestimonialsPanel() {
  const { appointments, clientById, updateAppointment } = useData();
  const { show } = useToast();
  const { sp } = useTheme();
  const all = testimonials(appointments, clientById);

  const flip = async ({ appt, shown }: Testimonial) => {
    // Stops before anything is written, so a low rating keeps its stored mark and the press only
    // explains why.
    if (!isGood(appt.rating)) {
      return show('Só depoimentos de 4 ou 5 estrelas aparecem na página.', { tone: 'info' });
    }
    // Here shown is the state before the press, so storing it as ratingHidden turns it round: a
    // visible comment gets true and is hidden, a hidden one gets false. The message below reads
    // the same old value.
    await updateAppointment(appt.id, { ratingHidden: shown });
    show(shown ? 'Depoimento oculto da página.' : 'Depoimento visível na página.');
  };
  return (
    <Panel title={`Depoimentos (${all.length})`}>
      <T size={14} tone="muted" style={{ marginBottom: sp(4) }}>
        Comentários autorizados pelo cliente. Os de 4–5 estrelas aparecem na sua página pública; toque para
        ocultar ou mostrar.
      </T>
      {all.slice(0, MOST).map((one) => {
        // The client may not be found, in which case a general word stands in for the name in both
        // the title and the spoken label.
        const { appt, client, shown } = one;
        const action = shown ? 'Ocultar' : 'Mostrar';
        return (
          <ListItem
            key={appt.id}
            area="velmoras"
            icon={shown ? 'eye-outline' : 'eye-off-outline'}
            title={`${'★'.repeat(appt.rating ?? 0)} · ${client?.name ?? 'Cliente'}`}
            subtitle={`“${appt.ratingComment}”`}
            right={isGood(appt.rating) ? action : 'Não aparece'}
            rightTone={shown ? 'accent' : 'muted'}
            accessibilityLabel={`${action} depoimento de ${client?.name ?? 'cliente'}`}
            wrap
            chevron={false}
            onPress={() => void flip(one)}
          />
        );
      })}
      {all.length === 0 && <Nothing>Nenhum depoimento autorizado ainda.</Nothing>}
    </Panel>
  );
}
