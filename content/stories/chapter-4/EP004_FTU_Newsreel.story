tutorial; set FTU_world

Bram | Click the film reel. Watch a newsreel, and every room pays double for four hours. | point
Bram | Cheers people up, other folk's news. Only if you fancy it, mind. | happy
hand | Ad_Watch_Bonus | down, forced
