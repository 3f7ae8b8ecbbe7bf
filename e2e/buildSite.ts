import { buildSite } from '../scripts/shared.mjs';

/** Playwright calls this before the first journey, so that all journeys test the current code. */
export default buildSite;
