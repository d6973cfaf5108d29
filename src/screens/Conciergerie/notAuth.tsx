import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { BEALogin } from './BEALogin';
import { type BEATokenAnswer, conciergeService } from './conciergeService';

type Answer = BEATokenAnswer | string;

const isNewNeeded = (answer: Answer) => typeof answer === 'object' && answer?.needNew === true;

/** When nobody can tell, the content is shown: the concierge refuses by itself. */
const NotAuth = ({ condoId, children }: { condoId: string; children: ReactNode }) => {
  const [answer, setAnswer] = useState<Answer>();
  const verifyToken = async () => {
    const code = typeof answer === 'object' ? answer.authCode : null;
    const latest = await conciergeService.needNewToken(condoId, code);
    setAnswer(latest);
    return isNewNeeded(latest);
  };
  useEffect(() => void verifyToken(), []);

  if (answer === undefined) return <PvSpinner visible />;
  return isNewNeeded(answer) ? <BEALogin condoId={condoId} verifyToken={verifyToken} /> : children;
};

/** Shows a screen only to those who have authorised the concierge for the selected building; others can do so there. */
export const notAuth = <Props extends object>(Screen: ComponentType<Props>) => {
  const GatedScreen = (props: Props) => {
    const condoId = useCondo().id ?? '';
    return (
      <NotAuth key={condoId} condoId={condoId}>
        <Screen {...props} />
      </NotAuth>
    );
  };
  return GatedScreen;
};
