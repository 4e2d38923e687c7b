/*
 * Draws one numbered question with buttons to move it up and to remove it. It holds no list and no
 * state: the callbacks take no arguments, so the caller must bind the place to them.
 */
import { Ends, IconButton, Row, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

type Props = {
  /** From 0 on. */
  place: number;
  label: string;
  /** How it is answered. */
  kind: string;
  /**
   * Leaves out the line below the row, which would otherwise double as the end of the list.
   */
  last: boolean;
  onMoveUp: () => void;
  onRemove: () => void;
};

/** A question of a form that is being made. */
export function QuestionRow({ place, label, kind, last, onMoveUp, onRemove }: Props) {
  const { c, sp } = useTheme();
  // Places count from 0, people from 1: place 0 reads "1." and has its move-up button disabled, as
  // nothing stands above it.
  const position = place + 1;
  return (
    <Ends
      end={
        <Row>
          <IconButton
            icon="chevron-up"
            label={`Subir pergunta ${position}`}
            disabled={place === 0}
            onPress={onMoveUp}
          />
          <IconButton icon="trash-outline" label={`Remover pergunta ${position}`} onPress={onRemove} />
        </Row>
      }
      style={{
        alignItems: 'center',
        paddingVertical: sp(8),
        borderBottomWidth: last ? 0 : 1,
        borderBottomColor: c.border,
      }}
    >
      <T size={15} weight="600">
        {`${position}. ${label} `}
        <T size={13} tone="muted">{`(${kind})`}</T>
      </T>
    </Ends>
  );
}
