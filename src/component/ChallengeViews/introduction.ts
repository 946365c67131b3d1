/** Sections end with ";;;", and ":::" stands between title and description. What follows the last ";;;" is not shown. */
export const sectionsOf = (introduction = '') =>
  introduction
    .split(';;;')
    .slice(0, -1)
    .map(section => {
      const [title = '', description] = section.split(':::');
      return {title, description};
    });
