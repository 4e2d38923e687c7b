/*
 * Lets a client rate an appointment: stars, then a score, a question and a comment as far as the
 * rating asks for them. useOpinion holds what was entered and does the sending. Each field passes
 * only its own part to change, and the outcome goes to the parent through onSent.
 */
import { View } from 'react-native';

import { Field } from '@/components/ui/Field';
import { T } from '@/components/ui/T';
import { isoToBr } from '@/lib/format/dates';
import type { Rating } from '@/lib/publico/answers';
import { useOpinion } from '@/lib/publico/useRating';

import { Button } from '../frame/Button';
import { Caption } from '../frame/Caption';
import { Card } from '../frame/Card';
import { CheckBox } from '../frame/CheckBox';
import { ErrorLine } from '../frame/ErrorLine';

import { ScoreChoice } from './ScoreChoice';
import { StarChoice } from './StarChoice';

/**
 * Characters allowed in the answer and in the comment, counted for each on its own.
 */
const LONGEST = 500;

/**
 * onSent may be given null in place of a rating, so the parent cannot count on having one; the
 * stars come beside it.
 */
type Props = { token: string; rating: Rating; onSent: (rating: Rating | null, stars: number) => void };

export function RatingForm({ token, rating, onSent }: Props) {
  // Without an attendant the professional's name stands after "com". The question may be missing
  // too, and its field with it.
  const { professional, attendant, service, date, question } = rating;
  const { opinion, change, busy, error, send } = useOpinion(token, rating, onSent);
  // Consent to publish is asked for only while there is a comment to show: one made of spaces
  // trims to nothing and hides the box.
  const { stars, nps, answer, comment, isPublic } = opinion;
  // can_change closes the form for sending: when it is false the button is disabled and a sentence
  // tells why, while the fields stay in view. A rating that was given before turns the label from
  // "Enviar avaliação" into "Atualizar avaliação".
  return (
    <Card>
      <View style={{ gap: 4 }}>
        <Caption>COMO FOI SEU ATENDIMENTO?</Caption>
        <T size={24} weight="800" heading={1}>
          {service}
        </T>
        <T tone="muted">{`com ${attendant ?? professional} · ${isoToBr(date)}`}</T>
      </View>
      <StarChoice stars={stars} onChoose={(chosen) => change({ stars: chosen })} />
      {rating.ask_nps && (
        <ScoreChoice professional={professional} score={nps} onChoose={(score) => change({ nps: score })} />
      )}
      <View>
        {question && (
          <Field
            label={question}
            value={answer}
            onChangeText={(typed) => change({ answer: typed })}
            multiline
            maxLength={LONGEST}
          />
        )}
        <Field
          label="Comentário (opcional)"
          placeholder="O que você mais gostou? O que podemos melhorar?"
          value={comment}
          onChangeText={(typed) => change({ comment: typed })}
          multiline
          maxLength={LONGEST}
        />
        {comment.trim() !== '' && (
          <CheckBox
            label="Pode mostrar meu comentário (sem meu nome) na página do profissional"
            checked={isPublic}
            onToggle={() => change({ isPublic: !isPublic })}
          />
        )}
      </View>
      {error && <ErrorLine text={error} />}
      {!rating.can_change && <T tone="muted">O prazo para avaliar terminou.</T>}
      <Button
        icon="check"
        label={rating.rating ? 'Atualizar avaliação' : 'Enviar avaliação'}
        loading={busy}
        disabled={!rating.can_change}
        onPress={() => void send()}
      />
      <T size={13} tone="muted">
        {`Sua avaliação vai para ${professional}. O comentário só aparece publicamente, sem seu nome, se você autorizar.`}
      </T>
    </Card>
  );
}
