export { WrittenText as ForumRichText } from '@/components/content/rich-text/WrittenText';
