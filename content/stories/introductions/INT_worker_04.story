scene; set front; music music_story_brisk

Bram | Been meaning to sign on properly since the day you came. Nearly did, twice. | happy wave | Bram
Bram | Boiler Room pays double with me in it. I don't do much. I stand where it can see me.
Bram | Your suitcase has reached the fourth stair, by the way. It's quite safe. People go round.
