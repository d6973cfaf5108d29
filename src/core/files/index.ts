export { checkEqualFiles, cleanFileExt, getExtension, isImage, isIncidentIcon, isRawUrl } from './fileRules';
export { fileSources } from './fileSources';
export { PvFilePickerErrorManagement } from './pickerErrors';
export { tellFileFailure } from './tellFileFailure';
