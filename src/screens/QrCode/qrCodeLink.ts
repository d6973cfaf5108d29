import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import type { RedirectionTarget, Role } from '~/navigation/types';
import { getErrorText } from '~/server/errorText';
import { getDataFromQrCode } from '~/server/resourcesService';
import { promptForAction } from './promptForAction';
import { type CodeData, findCodeTarget, getCodeScreen } from './qrRules';

const findScreen = async (data: CodeData, role?: Role): Promise<RedirectionTarget> => {
  const target = findCodeTarget(data) ?? (await promptForAction(data));
  if (!target) return { moduleOverride: role === 'manager' ? 'overview' : 'feed' };
  const { screen, screenProps } = getCodeScreen(target, data);
  const [moduleOverride, screenOverride] = screen.split('.');
  return { moduleOverride, screenOverride, props: screenProps };
};

/** Where a link with a code leads. The scanner tells of a code that the server doesn't know, or wasn't asked about. */
export const getQrCodeData = async (code: string, role?: Role): Promise<RedirectionTarget> => {
  try {
    const data = await getDataFromQrCode(code);
    if (!data) return { valid: false };
    const { props, ...target } = await findScreen(data, role);
    // Links leave it at all buildings; but here the user would be asked for the one in which the code hangs.
    if (data.condoId && getSelectedCondoId() === null) changeToCondo(data.condoId);
    return { valid: true, ...target, props: data.condoId ? { ...props, condoId: data.condoId } : props };
  } catch (error) {
    return { valid: true, props: { qrCode: code, failure: getErrorText(error) } };
  }
};
