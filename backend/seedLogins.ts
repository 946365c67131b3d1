/** How each account of the seed logs in. */
export const seedLogins = {
  /** The first kid has had six weeks of lessons, the second none. */
  twoKids: {phone: '10000000001'},
  noGrade: {phone: '10000000002'},
  /** Every lesson is open, and the demo level is there. */
  whiteList: {phone: '10000000003'},
  english: {email: 'parent@example.test'},
};
