scene; set galley; music music_story_brisk; skin sunday

Pim | My Sunday scarf. It's the same as the other one, only nothing's happened to it. | happy | Pim
Pim | The Galley pays double for it. You stir differently, in a good scarf. | work
