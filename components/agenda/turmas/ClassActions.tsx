import { Chip, DeleteButton, Row } from '@/components/ui';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { classGroups } from '@/lib/agenda/turmas/stores';
import { useEnrolment } from '@/lib/agenda/turmas/useEnrolment';
import { useTheme } from '@/lib/theme/ThemeProvider';
import { useToast } from '@/lib/toast/useToast';

export function ClassActions({ group }: { group: ClassGroup }) {
  const { remove, restore } = classGroups.use();
  const { addPlaces } = useEnrolment(group.id);
  const { show } = useToast();
  const { sp } = useTheme();
  const drop = () => {
    const removed = remove(group.id);
    show('Turma excluída.', { undo: () => removed && restore(removed) });
  };
  return (
    <Row style={{ marginTop: sp(18) }}>
      <Chip label="− vaga" accessibilityLabel="Tirar uma vaga" onPress={() => addPlaces(-1)} />
      <Chip label="+ vaga" accessibilityLabel="Abrir mais uma vaga" onPress={() => addPlaces(1)} />
      <DeleteButton small label="Excluir turma" onPress={drop} />
    </Row>
  );
}
