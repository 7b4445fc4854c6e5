# This, the title card and one more bubble stand between the player and the first purchase. Add nothing here.
scene; set night; music music_story

beat | 2.5 s | | nobody + ship_dark; push
Pim  | You'll be the new Keeper. You were the only one who wrote, and we liked you best. | happy wave | set galley_cold; Pim
Pim  | This is the key. It doesn't fit anything. We've tried. | hold | Pim + key
Pim  | This is the tea tin. | hold | Pim + tin
Pim  | The rest of the ship you can find by walking about. She's the Make Do. We mend things. | point | Pim
Pim  | Just now she's cold, dark and down to one biscuit, which nobody likes to take. | worried | Pim + biscuit
Pim  | I'm Pim. I've looked at the problem from all sides, and I think it's soup. | happy | Pim; close
