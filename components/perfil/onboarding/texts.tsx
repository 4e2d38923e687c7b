import { T } from '@/components/ui';
import { useTheme } from '@/lib/theme/ThemeProvider';

/** What a step is about. */
export function Lead({ children }: { children: string }) {
  const { sp } = useTheme();
  return (
    <T size={15} tone="muted" style={{ marginBottom: sp(16) }}>
      {children}
    </T>
  );
}

/** The title of a group of choices. */
export function Question({ children }: { children: string }) {
  const { sp } = useTheme();
  return (
    <T heading={2} size={15} weight="700" style={{ marginBottom: sp(10) }}>
      {children}
    </T>
  );
}
