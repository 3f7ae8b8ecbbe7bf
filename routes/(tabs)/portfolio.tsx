export { PortfolioScreen as default } from 'native-features/src/portfolio/PortfolioScreen';
