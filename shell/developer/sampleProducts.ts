export type Product = { id: string; title: string; price: string };

export const PRODUCTS: Product[] = Array.from({ length: 50 }, (_, index) => ({
  id: `item-${index}`,
  title: `商品名称 #${index + 1}`,
  price: `$${(index + 1).toFixed(2)}`,
}));

export const SIZES = ['S', 'M', 'L', 'XL'];

export const COLORS = [
  { name: '红色', value: '#FF0000' },
  { name: '蓝色', value: '#0000FF' },
  { name: '黑色', value: '#000000' },
];
