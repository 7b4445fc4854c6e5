scene; set clocks; music music_story_brisk

Pim  | There, the Clock Ward's open. Tock was going to say a few words. We'll give him a moment. | | Pim
card | Four minutes later
Tock | Keeper, friends, patients. I am here to open the Clock Ward. | happy hold | Pim, Tock
Pim  | We opened it four minutes ago.
Tock | Then I am precisely on time for myself. | hip
Pim  | You've been aboard longest, Tock. Did you ever know an Ida Thrupp?
Tock | I was present at the parting. It is the last thing for which I was ever punctual. | worried | music music_story
Tock | Two cups were poured, and neither was drunk. It is not a thing a teapot forgets. | worried | close
Pim  | But what happened? | grave
Tock | That must come from Nan. One does not pour out of another person's pot. | grave
