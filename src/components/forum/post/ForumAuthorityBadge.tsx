export { CommentAuthorityBadge as ForumAuthorityBadge } from '@/components/comments/entry/CommentAuthorityBadge';
