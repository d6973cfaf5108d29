/*
 * Shows attachments as a carousel, as single previews, as a picture that fades in and as the files
 * of a form, and opens a document from bytes. The file ids come from the signed-in user's avatar
 * and the selected building's photo, so the content sits inside SignedIn. ModalHost lets it open
 * screens on top, and FilePicker is mounted beside it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { FilePicker } from '~/components/FilePicker';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PvButton } from '~/components/PvButton';
import { PvFilePreview } from '~/components/PvFilePreview';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { getSelectedCondoId, useUser } from '~/core/buildings';
import { openDocumentBytes } from '~/platform/documents';
import { getFileUrl } from '~/server/attachments';
import { Meteor } from '~/server/meteor';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

/** As wide as the window. */
const edgeToEdge = { marginHorizontal: -16 };

/**
 * Encoded as UTF-8, which gives 10 bytes here, one for each character.
 */
const invoice = new TextEncoder().encode('An invoice');

const Shown = () => {
  const fileId = useUser().avatar?.fileId;
  // The raw collection is looked up by id. With no building selected, or a building without a
  // photo, the chain ends in undefined instead of throwing.
  const photo = Meteor.rawCollection('condos')[getSelectedCondoId() ?? '']?.photo?.fileId;
  const portrait = { fileId, name: 'Portrait', mime: 'image/svg+xml', ext: 'svg' };
  const house = { fileId: photo, name: 'House', mime: 'image/svg+xml', ext: 'svg' };
  // Reuses the portrait's file id under the name and type of a PDF, so the document previews can
  // be drawn without a further stored file.
  const rules = { fileId, name: 'House rules.pdf', mime: 'application/pdf', ext: 'pdf' };
  const lost = { fileId: 'lost', name: 'Lost.docx', mime: 'application/msword', ext: 'docx' };
  // The initialiser runs once, so the form gets the same array at each render rather than a new
  // one. It also means that a later change of avatar does not reach this list.
  const [stored] = useState(() => [portrait]);
  return (
    <>
      <Case name="photos and documents of a post">
        <View style={edgeToEdge}>
          <PvViewAttachmentCarousel margin={16} borderRound attachments={[portrait, house, rules, lost]} />
        </View>
      </Case>
      <Case name="one photo">
        <View style={edgeToEdge}>
          <PvViewAttachmentCarousel attachments={[house]} />
        </View>
      </Case>
      <Case name="tile, bubbles, missing">
        <PvFilePreview attachment={rules} isDocumentWithoutTitle fixedSize={86} roundedBorder />
        <PvFilePreview attachment={rules} displayDocumentMedium loadingWidth={240} isCurrentUserMessenger />
        <PvFilePreview attachment={rules} displayDocumentMedium loadingWidth={240} />
        <PvFilePreview width={86} height={86} />
      </Case>
      <Case name="picture that fades in">
        <ImageWithLoader responsive width={160} thumb={getFileUrl(house, 'image')} />
      </Case>
      <Case name="what came as bytes, under a name from a server">
        <PvButton title="Open the invoice" onPress={() => openDocumentBytes(invoice, '../March/2026.pdf')} />
      </Case>
      <Case name="files of a form">
        <AttachmentFileUpload multi required attachments={stored} />
      </Case>
    </>
  );
};

export const Files = () => (
  <SignedIn>
    <ModalHost>
      <Shown />
      <FilePicker />
    </ModalHost>
  </SignedIn>
);
