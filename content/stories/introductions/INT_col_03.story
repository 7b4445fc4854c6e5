scene; set box; music music_story_brisk

Odile | The Pocket Mole. You will have wondered where things go, when they go through a lining. | hip | Odile + mole
Odile | He brings up Nuts every twenty hours. Click him in the Box Room, and don't ask whose. | point
