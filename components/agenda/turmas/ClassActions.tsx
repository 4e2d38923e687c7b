import { Chip, DeleteButton, Row } from '@/components/ui';
import type { ClassGroup } from '@/lib/agenda/turmas/records';
import { classGroups } from '@/lib/agenda/turmas/stores';
import { useEnrolment } from '@/lib/agenda/turmas/useEnrolment';
import { useRemove } from '@/lib/data/documents/useRemove';
import { useTheme } from '@/lib/theme/ThemeProvider';

export function ClassActions({ group }: { group: ClassGroup }) {
  const remove = useRemove(classGroups);
  const { addPlaces } = useEnrolment(group.id);
  const { sp } = useTheme();
  return (
    <Row style={{ marginTop: sp(18) }}>
      <Chip label="− vaga" accessibilityLabel="Tirar uma vaga" onPress={() => addPlaces(-1)} />
      <Chip label="+ vaga" accessibilityLabel="Abrir mais uma vaga" onPress={() => addPlaces(1)} />
      <DeleteButton small label="Excluir turma" onPress={() => remove(group.id, 'Turma excluída.')} />
    </Row>
  );
}
