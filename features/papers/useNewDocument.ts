/*
 * Holds the fields of the upload form and does the picking and sending. Both tasks share one
 * failure, cleared when either starts and turned into text only on return.
 */
import { useState } from 'react';

import { pickPdf, type PickedFile } from '../../core/files';
import { useOneAtATime } from '../../core/useOneAtATime';
import { takeBack } from '../../core/writes/news';
import { addressOf, everybody } from './audience';
import { useUploadDocument } from './documentQueries';
import { paperFailureText } from './opening';

/** The state of the upload form. */
export function useNewDocument(onDone: () => void) {
  const [file, setFile] = useState<PickedFile>();
  const [title, setTitle] = useState('');
  const [description, setDescription] = useState('');
  const [audience, setAudience] = useState(everybody);
  const [failure, setFailure] = useState<unknown>();
  const { mutateAsync: upload } = useUploadDocument(title.trim());
  // Falsy as long as the audience can't be sent, which blocks `send` and keeps `isComplete` false.
  const address = addressOf(audience);

  const [pick] = useOneAtATime(async () => {
    setFailure(undefined);
    try {
      const picked = await pickPdf();
      if (!picked) return;
      setFile(picked);
      // The file's name fills only a blank title: "Plan.PDF" gives "Plan", while typed text stays.
      // The updater sees the title as it is once the picker has closed.
      setTitle((typed) => (typed.trim() ? typed : picked.name.replace(/\.pdf$/i, '')));
    } catch (reason) {
      setFailure(reason);
    }
  });

  const [send, sending] = useOneAtATime(async () => {
    if (!file || !address) return;
    takeBack(failure);
    setFailure(undefined);
    // A blank description is sent as undefined instead of an empty string.
    const document = { ...address, title: title.trim(), description: description.trim() || undefined };
    await upload({ document, file }).then(onDone, setFailure);
  });

  return {
    file,
    pick,
    title,
    setTitle,
    description,
    setDescription,
    audience,
    setAudience,
    failure: failure ? paperFailureText(failure) : undefined,
    send,
    sending,
    isComplete: !!file && title.trim() !== '' && !!address,
  };
}
