import { buildSite } from '../scripts/tools.mjs';

/** The journeys walk through the app as its sources are now. */
export default buildSite;
