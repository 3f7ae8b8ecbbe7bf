export { DramaSearchScreen as default } from '@/shell/webViews/sibling/DramaSearchScreen';
