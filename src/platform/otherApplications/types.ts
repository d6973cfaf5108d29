/** An application of others on the same phone. `app.config.ts` has to declare it, or the phone doesn't say that it is there. */
export interface OtherApplication {
  /** An address that it opens, such as "calendar://". */
  address: string;
  /** Its id on Android. Without one it is found by its address there too. */
  packageName?: string;
}
