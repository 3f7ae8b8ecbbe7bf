import { useCardGridMetrics } from '../components/cardGridMetrics';

const SIZES = {
  columns: [2, 5],
  side: 21,
  gap: 18,
  rowGap: 20,
  picture: (cardWidth: number) => Math.round((cardWidth * 461) / 344),
} as const;

export const useTemplateMetrics = () => useCardGridMetrics(SIZES);
