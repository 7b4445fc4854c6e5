scene; set laundry; music music_story

Isko | I am Isko. I wash weather. It comes to me grey, and it goes home able to face people. | | Isko
Isko | Nothing disturbs me. I am like a pond, early in the morning. | happy
Isko | Is that a red sock in with the snow? Excuse me. | worried point | close
