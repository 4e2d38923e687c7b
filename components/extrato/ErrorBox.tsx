import { InfoBox } from '@/components/ui';

/** Why a file could not be read. Takes no room while the text is empty. */
export const ErrorBox = ({ text }: { text: string }) =>
  text === '' ? null : <InfoBox tone="danger" icon="alert-circle-outline" text={text} />;
