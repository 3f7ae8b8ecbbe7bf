/**
 * Accessibility properties of a button that stays selected after a press. Browsers have no "selected" state for buttons,
 * only `aria-pressed`.
 */
export const toggleButtonProps = (isChosen: boolean) =>
  ({ accessibilityRole: 'button', accessibilityState: { selected: isChosen }, 'aria-pressed': isChosen }) as const;
