/*
 * Shows the terms under the title and version exported beside them, so heading and text stay
 * together.
 */
import { Terms, TERMS_TITLE, TERMS_VERSION } from '@/components/conta/Terms';
import { backOr } from '@/components/home/backOr';
import { Screen } from '@/components/ui';

export default function Termos() {
  return (
    <Screen title={TERMS_TITLE} subtitle={TERMS_VERSION} back>
      <Terms leave={() => backOr('/')} />
    </Screen>
  );
}
