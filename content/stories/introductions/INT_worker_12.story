scene; set front; music music_story_brisk

Smudge | … | | Smudge, Pim
Pim    | Smudge has decided to keep you on. She's the Keeper, as far as she knows. You do doors.
Pim    | Every room'll work twice as fast. People like to finish before she sits on it. | Smudge happy
