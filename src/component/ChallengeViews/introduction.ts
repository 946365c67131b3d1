/** Sections end with ";;;", and ":::" separates title and description. Text after the last ";;;" is not shown. */
export const sectionsOf = (introduction = '') =>
  introduction
    .split(';;;')
    .slice(0, -1)
    .map(section => {
      const [title = '', description] = section.split(':::');
      return {title, description};
    });
