import { type Row, table } from './building.mts';

/** How somebody rated a service: 1 to 5 stars, or -1 for a question that was skipped. */
export interface Feedback extends Row {
  userId: string;
  condoId: string;
  module: string;
  /** What was rated. */
  containerId: string;
  rating: number;
  feedback: string;
  /** In milliseconds. */
  ratedAt: number;
}
export const feedbacks = table<Feedback>();
