export type Star = 'star' | 'star-half' | 'star-outline';

/** The icons of a rating's five stars; below 1 counts as not rated. */
export function buildStarByRating(rating: number | undefined): Star[] {
  const value = !rating || rating < 1 ? 0 : rating;
  return Array.from({ length: 5 }, (_, index) => (value >= index + 1 ? 'star' : value > index ? 'star-half' : 'star-outline'));
}
