scene; set sister; music music_story_brisk

Wick   | Cat overboard! No! Cat coming back! From over there! She's just strolling! | worried point | Wick, Pim
Pim    | She does go out of an evening. I thought she sat on the roof. | | Odile, Smudge, Pim
Odile  | She smells of kipper. We have never had a kipper. | hip
Pim    | Two dinners. Every night, all these years. And she looked me in the eye and ate mine. | worried; Smudge happy
Odile  | And this collar has been darned. Such tiny stitches. I had assumed they were mine. | work
Nan    | That's Ida's stitch. She always did pull too tight. | | Odile, Smudge, Nan
Odile  | And who is it that brushes her, Nan, every evening, just before she goes out? | hip
Nan    | I was not having it said that we keep a shabby cat. | hip
Smudge | … | | Smudge, Pim
Pim    | She says that as Keeper of both ships, she couldn't take sides.
