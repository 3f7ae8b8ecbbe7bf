import { Stack, useIsFocused } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { Header, pressBack } from 'native-features/src/components/Header';
import type { SheetHandle } from 'native-features/src/core/config.types';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SampleSheet } from './SampleSheet';
import { PRODUCTS } from './sampleProducts';
import {
  AnimatedSample,
  BasicSample,
  GestureSample,
  ListSample,
  NestedScrollSample,
  ProductSample,
} from './sheetSamples';

const BOTTOM_PADDING = 100;

type SectionProps = { title: string; description: string; button: string; onOpen: () => void };

const Section = ({ title, description, button, onOpen }: SectionProps) => (
  <View style={styles.card}>
    <Text style={styles.cardTitle}>{title}</Text>
    <Text style={styles.text}>{description}</Text>
    <Pressable
      accessibilityRole="button"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onOpen}
    >
      <Text style={styles.buttonText}>{button}</Text>
    </Pressable>
  </View>
);

/** A page for testing the sheets. */
export function BottomSheetExamples() {
  const { top, bottom } = useSafeAreaInsets();
  const isFocused = useIsFocused();
  const basic = useRef<SheetHandle>(null);
  const gesture = useRef<SheetHandle>(null);
  const list = useRef<SheetHandle>(null);
  const animated = useRef<SheetHandle>(null);
  const nestedScroll = useRef<SheetHandle>(null);
  const productDetail = useRef<SheetHandle>(null);
  const [size, setSize] = useState<string | null>(null);
  const [color, setColor] = useState<string | null>(null);
  const [productId, setProductId] = useState<string | null>(null);
  const [isAnimated, setAnimated] = useState(false);

  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <Stack.Screen options={{ headerShown: false }} />
      {isFocused ? <StatusBar style="dark" /> : null}
      <Header
        title="BottomSheet 示例集合"
        titleStyle={styles.pageTitle}
        color="#16181D"
        left={
          <Pressable accessibilityRole="button" hitSlop={12} onPress={pressBack}>
            <Text style={styles.back}>← 返回</Text>
          </Pressable>
        }
        right={false}
      />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: bottom + BOTTOM_PADDING }]}>
        <Text style={styles.text}>本页汇集了文章中的 BottomSheet 示例，点击下方按钮即可打开。</Text>
        <Section
          title="1. 基础底部面板"
          description="最简单的面板，可停在 25% 和 50% 处"
          button="打开基础示例"
          onOpen={() => basic.current?.show()}
        />
        <Section
          title="2. 手势控制增强"
          description="为 OpenHarmony 手势优化，内含长列表"
          button="打开手势示例"
          onOpen={() => gesture.current?.show()}
        />
        <Section
          title="3. FlatList集成"
          description="面板内直接使用列表组件，没有嵌套滚动冲突"
          button="打开FlatList示例"
          onOpen={() => list.current?.show()}
        />
        <Section
          title="4. 自定义动画"
          description="自定义缩放和淡入动画"
          button="打开动画示例"
          onOpen={() => {
            setAnimated(true);
            animated.current?.show();
          }}
        />
        <Section
          title="5. 嵌套滚动"
          description="面板内的内容可以独立滚动"
          button="打开嵌套滚动示例"
          onOpen={() => nestedScroll.current?.show()}
        />
        <Section
          title="6. 电商应用场景"
          description="完整的商品详情面板，包含规格选择和购买按钮"
          button="打开电商示例"
          onOpen={() => productDetail.current?.show()}
        />

        <View style={styles.card}>
          <Text style={styles.cardTitle}>商品列表</Text>
          <Text style={styles.text}>点击商品查看详情</Text>
          {PRODUCTS.slice(0, 10).map((product) => (
            <Pressable
              key={product.id}
              accessibilityRole="button"
              style={({ pressed }) => [styles.product, pressed && styles.pressed]}
              onPress={() => {
                setProductId(product.id);
                productDetail.current?.show();
              }}
            >
              <View style={styles.image}>
                <Text style={styles.imageText}>图</Text>
              </View>
              <View style={styles.productText}>
                <Text style={styles.productTitle}>{product.title}</Text>
                <Text style={styles.price}>{product.price}</Text>
              </View>
            </Pressable>
          ))}
        </View>
      </ScrollView>

      <SampleSheet ref={basic} snapPoints={['25%', '50%']} dragsByContent>
        <BasicSample />
      </SampleSheet>
      <SampleSheet ref={gesture} snapPoints={[200, 500]} initialIndex={1}>
        <GestureSample />
      </SampleSheet>
      <SampleSheet ref={list} snapPoints={[250, '60%']}>
        <ListSample selectedId={productId} onSelect={setProductId} />
      </SampleSheet>
      <SampleSheet
        ref={animated}
        snapPoints={['40%', '80%']}
        dragsByContent
        onIndexChange={(index) => setAnimated(index >= 0)}
      >
        <AnimatedSample isEnabled={isAnimated} />
      </SampleSheet>
      <SampleSheet ref={nestedScroll} snapPoints={[250, 500]}>
        <NestedScrollSample />
      </SampleSheet>
      <SampleSheet ref={productDetail} snapPoints={[500, '90%']}>
        <ProductSample size={size} color={color} onSelectSize={setSize} onSelectColor={setColor} />
      </SampleSheet>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F3F4F7' },
  pageTitle: { fontSize: 17 },
  back: { fontSize: 15, color: '#007AFF' },
  content: { paddingHorizontal: 16, paddingTop: 8, gap: 12 },
  card: { padding: 16, borderRadius: 16, backgroundColor: '#fff' },
  cardTitle: { fontSize: 17, lineHeight: 24, fontWeight: 'bold', color: '#16181D' },
  text: { marginTop: 4, fontSize: 14, lineHeight: 20, color: '#6B707B' },
  button: {
    height: 44,
    marginTop: 14,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#007AFF',
  },
  pressed: { opacity: 0.7 },
  buttonText: { fontSize: 16, fontWeight: 'bold', color: '#fff' },
  product: { flexDirection: 'row', alignItems: 'center', marginTop: 12, gap: 12 },
  image: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#E6E8ED',
  },
  imageText: { fontSize: 14, color: '#8A8F99' },
  productText: { flex: 1, gap: 2 },
  productTitle: { fontSize: 16, lineHeight: 22, color: '#16181D' },
  price: { fontSize: 15, lineHeight: 20, color: '#E5352B' },
});
