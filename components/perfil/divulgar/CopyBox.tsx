/*
 * Puts a text in a tinted card where it can be selected by hand; code gets a smaller monospace
 * face.
 */
import { Card, T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** A text to be taken elsewhere. */
export function CopyBox({ text, code }: { text: string; code?: boolean }) {
  const { c, sp } = useTheme();
  return (
    <Card style={{ marginTop: sp(12), backgroundColor: c.surface2 }}>
      <T size={code ? 13 : 15} selectable style={code && { fontFamily: 'monospace' }}>
        {text}
      </T>
    </Card>
  );
}
