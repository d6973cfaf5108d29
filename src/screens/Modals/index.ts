/** The list from which all selects choose, for those who push it instead of opening "modal.select". */
export const loadSelectList = () => import('./PvSelectModal');
