import { buildSite } from '../scripts/tools.mjs';

/** Playwright runs it first, so that the journeys test the current code. */
export default buildSite;
