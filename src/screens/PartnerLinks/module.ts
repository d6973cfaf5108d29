export { DeepLink, Zenpark } from './applicationModules';
export { Foodles, SamlIntegration, Sezaam, TodoTodayCommu, TodoTodayConcierge } from './samlModules';
export { Alfred, Ambrine, B2ebike, Felice, UniqueLink, Yammer, Zendesk } from './uniqueLinkModules';
