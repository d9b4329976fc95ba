import { useState } from 'react';

import { pickPdf, type PickedFile } from '../../core/files';
import { useOneAtATime } from '../../core/useOneAtATime';
import { addressOf, everybody } from './audience';
import { useUploadDocument } from './documentQueries';
import { paperFailureText } from './opening';

/** The state of the upload form. */
export function useNewDocument(onDone: () => void) {
  const [file, setFile] = useState<PickedFile>();
  const [title, setTitle] = useState('');
  const [description, setDescription] = useState('');
  const [audience, setAudience] = useState(everybody);
  const [failure, setFailure] = useState<string>();
  const { mutateAsync: upload } = useUploadDocument(title.trim());
  const address = addressOf(audience);

  const [pick] = useOneAtATime(async () => {
    setFailure(undefined);
    try {
      const picked = await pickPdf();
      if (!picked) return;
      setFile(picked);
      setTitle((typed) => (typed.trim() ? typed : picked.name.replace(/\.pdf$/i, '')));
    } catch (reason) {
      setFailure(paperFailureText(reason));
    }
  });

  const [send, sending] = useOneAtATime(async () => {
    if (!file || !address) return;
    setFailure(undefined);
    const document = { ...address, title: title.trim(), description: description.trim() || undefined };
    await upload({ document, file }).then(onDone, (reason: unknown) => setFailure(paperFailureText(reason)));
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
    failure,
    send,
    sending,
    isComplete: !!file && title.trim() !== '' && !!address,
  };
}
