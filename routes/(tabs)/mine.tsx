export { MineScreen as default } from 'native-features/src/mine/MineScreen';
