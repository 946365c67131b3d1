/** Each step gives the number of further tasks to finish and the reward. `goal` is the running total of tasks. */
const ladder = (...steps: [task: number, reward: number][]) => {
  let goal = 0;
  return steps.map(([task, reward]) => ({task, goal: (goal += task), reward}));
};

export const ActivityTasksConfig = {
  PracticeTasks: ladder(
    [5, 10],
    [20, 30],
    [25, 40],
    [50, 80],
    [75, 100],
    [75, 100],
    [100, 150],
    [100, 150],
    [100, 150],
    [150, 250],
    [150, 250],
    [150, 250],
    [200, 300],
    [200, 300],
    [200, 300],
  ),
  GameTasks: ladder(
    [1, 10],
    [4, 30],
    [5, 50],
    [5, 70],
    [10, 90],
    [10, 100],
    [15, 125],
    [15, 125],
    [15, 125],
    [20, 150],
    [20, 150],
    [20, 150],
    [20, 150],
    [20, 150],
    [20, 150],
    [30, 200],
    [30, 200],
    [30, 200],
    [30, 200],
  ),
};
