export interface FoundUpdate {
  isMandatory: boolean;
}
