export function PracticeCategoryPage() {
  return null;
}
