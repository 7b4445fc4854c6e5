scene; set box; music music_story_brisk

Bram | Tin Hen. Built her for an alarm clock, and she nearly is one. She lays Nuts. | happy | Bram + hen
Bram | Every three hours, in the Box Room. Click her to collect, and say well done. | point
