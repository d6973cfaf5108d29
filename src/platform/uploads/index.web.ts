import type { Upload, UploadAnswer } from './types';

export type { Upload, UploadAnswer } from './types';

export const uploadFile = async (upload: Upload): Promise<UploadAnswer> => {
  const { address, headers, fields, part, path, fileName, mime, onProgress } = upload;
  const content = await (await fetch(path)).blob(); // a reference: the browser reads the file while it sends it
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  form.append(part, new File([content], fileName, { type: mime }));
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest(); // unlike fetch, it tells how much was sent
    request.upload.onprogress = ({ loaded, total }) => onProgress(loaded, total);
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    request.onerror = () => reject(new Error('Network request failed'));
    request.open('POST', address);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.send(form);
  });
};
