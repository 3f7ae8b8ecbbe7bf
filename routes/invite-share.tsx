export { InviteShareScreen as default } from 'native-features/src/mine/invitation/InviteShareScreen';
