import { type Right, usePermission } from '~/core/buildings';
import { numberFormat } from '~/core/texts';
import { Panel } from './Panel';

interface OverviewPanelProps {
  permission: Right;
  openPanelDetail: () => void;
  icon: string;
  labelText: string;
  countTextSingle: string;
  countTextPlural: string;
  unreadCounter?: number;
  sectionTestID: string;
}

/** How much of something waits, for those who have the right to deal with it. */
export const OverviewPanel = ({ permission, unreadCounter = 0, ...panel }: OverviewPanelProps) => {
  const { openPanelDetail, icon, labelText, countTextSingle, countTextPlural, sectionTestID } = panel;
  if (!usePermission(permission)) return null;
  const noun = unreadCounter > 1 ? countTextPlural : countTextSingle;
  return (
    <Panel
      label={labelText}
      sectionTestID={sectionTestID}
      onPress={openPanelDetail}
      infoIcon={icon}
      infoText={`${numberFormat(unreadCounter)} ${noun}`}
    />
  );
};
