export interface Upload {
  /** Where to. */
  address: string;
  headers: Record<string, string>;
  /** The parts of the form before the file. */
  fields: Record<string, string>;
  /** The name of the file's own part. */
  part: string;
  /** Where the device has the file. */
  path: string;
  /** The file name that the server is told. */
  fileName: string;
  mime: string;
  onProgress: (sent: number, total: number) => void;
}

export interface UploadAnswer {
  status: number;
  body: string;
}
