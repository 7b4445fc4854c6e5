scene; set box; music music_story_brisk

Hob   | Hob Nettle. Only looked in, and swapped the way home for a sandwich. | happy wave | Hob, Goose
Hob   | Give me a corner of your Box Room and every room pays double. No catch. Swapped the catch.
Goose | … | honk
