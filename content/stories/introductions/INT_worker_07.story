scene; set box; music music_story_brisk

Wick | I've come about the Post Room! I wrote to apply! I passed the letter on the stairs! | happy wave | Wick
Wick | When it gets here, say yes! I've already started! | cheer
beat | 1.2 s | | Wick spins away
