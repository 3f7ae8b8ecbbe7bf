/**
 * Accessibility properties of a button that stays selected after a press. Browsers have no "selected" state for buttons,
 * only `aria-pressed`.
 */
export const toggleButtonProps = (isSelected: boolean) =>
  ({ accessibilityRole: 'button', accessibilityState: { selected: isSelected }, 'aria-pressed': isSelected }) as const;
