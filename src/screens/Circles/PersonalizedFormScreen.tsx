import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWebView } from '~/components/PvWebView';
import { Acknowledgement } from '~/components/ReservationSummary/Acknowledgement';
import { useCondo } from '~/core/buildings';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { dismissAllModals, pushScreen } from '~/navigation/operations';
import { KeyboardScrollView } from '~/platform/keyboard';
import { tellFailure } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { circlesService } from './circlesService';
import { QuestionField } from './components/QuestionField';
import { type Answers, getSubmittedAnswers, isAnswered, type RequestForm } from './requestRules';
import { useTerms } from './useTerms';

/** The questions of a personalised request, which the provider answers by mail. */
const PersonalizedFormScreen = ({ product }: { product: RequestForm }) => {
  const condoId = useCondo().id ?? '';
  const { formRequest: questions = [], customServiceCode } = product;
  const [answers, setAnswers] = useState<Answers>(new Map());
  const [isAccepted, setAccepted] = useState(false);
  const { termsAddress, openTerms, closeTerms } = useTerms(condoId);
  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const [sendOnce] = useState(createSender);

  const submit = () =>
    attempt(async () => {
      // There is no list in which one could look for it.
      await sendOnce({
        send: () => circlesService.createOrder(condoId, getSubmittedAnswers(answers), customServiceCode),
        doubt: 'MAYBE_SENT_UNSEEN',
      });
      if (isOpen.current) await dismissAllModals();
      return pushScreen({ screen: 'circles.personalized.submited' });
    }, tellFailure);
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackground}>
      <KeyboardScrollView style={gStyles.utils.flex1}>
        <PvHeader title={t('CIRCLES__PERSONALIZED_NEW_REQUEST')} />
        {questions.map((question) => (
          <QuestionField
            key={question.question}
            question={question}
            answer={answers.get(question.question)}
            onChange={(answer) => setAnswers((former) => new Map(former).set(question.question, answer))}
          />
        ))}
        <View style={styles.terms}>
          <Acknowledgement
            isGiven={isAccepted}
            onChange={() => setAccepted(true)}
            onOpen={() => void openTerms()}
            textStyle={gStyles.text.gray12}
          />
        </View>
        <PvButton
          title={t('CIRCLES__PERSONALIZED_SUBMIT')}
          disabled={isBusy || !isAccepted || !isAnswered(questions, answers)}
          useDisabledStyle
          isLoading={isBusy}
          onPress={() => void submit()}
          style={styles.button}
        />
      </KeyboardScrollView>
      <PvWebView
        isVisible={Boolean(termsAddress)}
        source={{ uri: termsAddress ?? '' }}
        scrollEnabled
        onClose={closeTerms}
      />
    </PvPageContent>
  );
};
export default PersonalizedFormScreen;

const styles = StyleSheet.create({
  terms: { padding: wx(16) },
  button: { marginHorizontal: wx(16), marginBottom: wx(24) },
});
