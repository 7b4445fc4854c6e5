scene; set clocks; music music_story

Tock | To steer by a chime, one needs a true clock to hold it against. I must put one right. | worried | Pim, Tock + clock
Pim  | Take your time.
Tock | I shall. It appears I have been taking somebody else's. | work
beat | 2 s | Tock work | push; Tock glitches
Tock | There. It is now. So this is where you all live. | happy | close
Pim  | You're dripping a bit. | worried; Tock worried
Tock | It is only tea. | worried
Nan  | Why are we pointing left? Nobody goes left. There is nothing on the left. | grave hip | Pim, Tock, Nan
Pim  | Keeper's choice, Nan. Would you like to interfere? | grave
Nan  | No. No, I am retired. | worried | close
