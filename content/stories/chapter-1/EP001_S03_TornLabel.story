scene; set bakery; music music_story

Gus | Keeper. Softly, please. The dough's only just dropped off. | worried | Gus, Pim
Gus | I went to the tin for a pinch of tea, and I saw the bottom. | hold | Gus, Pim + tin
Pim | There's a bottom? Nan kept that tin topped up for sixty years. | worried
Gus | This was lying on it. Half a luggage label. It says “And Mend”. | hold | Gus, Pim + label_half
Pim | And mend what?
Gus | It doesn't say. I've been baking round it, in case it's private.
Pim | We could ask Nan. She was Keeper before you. She's retired; you'll have heard her.
Gus | Put it in your pocket for now. Somebody's got the other half, and it won't make sense. | | close
