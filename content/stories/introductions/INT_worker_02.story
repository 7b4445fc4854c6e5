scene; set loft; music music_story_brisk

Odile | I do hems, cuffs and home truths. The hems take longer. | hip | Odile
Odile | The Mending Loft pays double with me in it. Do look in if you're ever coming apart.
Odile | That isn't a criticism, dear. Everything worth having is mostly darn. | happy
Odile | Your coat, for instance. I have let out the pockets. | hold | Odile + coat
