scene; set galley; music music_story_brisk

Pim | That's me on that card. It's an old picture. I've a bigger ladle now. | happy | Pim
Pim | A card makes it official. Up to now I've only been cooking at you.
Pim | The Galley pays double with me in it. It's mostly a matter of lids. | work
