import { Picture } from 'platform/src/picture/Picture';
import { StyleSheet, View } from 'react-native';
import loadingImage from '../../assets/images/batch-upload/loading.webp';
import { goBackOrHome } from '../../components/Header';
import { LinearButton } from '../../components/LinearButton';
import { Page } from '../../components/Page';
import { Text } from '../../components/Text';
import { useRouteParams } from '../../core/navigation/useRouteParams';
import { COLORS, TEXT_SIZES } from '../../core/theme/designTokens';
import { templateRpx } from './templateRpx';

/** Web pages open it after they have created a task. */
export const TemplateResultScreen = () => (
  <Page title={useRouteParams<'title'>().title} color="#0F0F12">
    <View style={styles.content}>
      <Picture source={loadingImage} style={styles.image} />
      <Text style={styles.title}>正在生成视频</Text>
      <Text style={styles.hint}>您稍后可在【作品集】中查看生成结果</Text>
    </View>
    <LinearButton text="返回功能首页" width="100%" style={styles.button} onPress={goBackOrHome} />
  </Page>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', paddingTop: templateRpx(352) },
  image: { width: templateRpx(128), height: templateRpx(128), marginBottom: templateRpx(41) },
  title: {
    color: COLORS.text,
    fontSize: templateRpx(TEXT_SIZES.heading),
    lineHeight: templateRpx(48),
    fontWeight: 'bold',
  },
  hint: {
    marginTop: templateRpx(12),
    color: COLORS.quietText,
    fontSize: templateRpx(TEXT_SIZES.small),
    lineHeight: templateRpx(40),
    textAlign: 'center',
  },
  button: { paddingHorizontal: templateRpx(30), marginBottom: templateRpx(30) },
});
