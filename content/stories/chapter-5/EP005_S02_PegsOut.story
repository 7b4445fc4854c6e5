scene; set laundry; music music_story_brisk

Isko   | Good evening. I have nine hundred pegs and a thermometer, and I am perfectly calm. | | Isko, Bram
Isko   | Whites, greys and thunders separately, please. Mist by hand. Never wring a fog. | point
Bram   | First load's in. Nearly sorted it, too. | happy
Isko   | Who put a thunder in with the whites? | worried | Isko, Smudge, Bram + cloud; cloud pulses
Smudge | … | happy; Bram worried | Isko, Smudge, Bram
Isko   | I am not cross. I am damp. | grave | close
Isko   | Now, Keeper. Hold this corner to the lamp. You see? It was never grey to begin with. | hold | Isko, Bram + afternoon; music music_story
Bram   | That's a nice afternoon, that is. | happy
Isko   | Most drizzles were. Two people walk out of one, and nobody brings it in.
