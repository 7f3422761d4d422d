/** The frame has no room for the tour, which comes when the page is there. */
export async function startTour() {
  const { getFirstStepsPanelActions } = await import('@/stores/firstStepsPanel.store');
  getFirstStepsPanelActions().startTour();
}
