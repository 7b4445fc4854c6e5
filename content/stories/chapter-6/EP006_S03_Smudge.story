scene; set sister; music music_story_brisk

Wick   | Cat overboard! No! Cat coming back! From over there! She's just strolling! | worried point | Wick, Pim
Pim    | She does go out of an evening. I thought she sat on the roof. | | Odile, Pim, Smudge; Pim turns
Odile  | She smells of kipper. We have never had a kipper. | hip | Pim turns
Pim    | Two dinners. Every night, all these years. And she looked me in the eye and ate mine. | worried; Smudge happy | Pim turns
Odile  | And this collar has been darned. Such tiny stitches. I had assumed they were mine. | work | Odile, Smudge
Nan    | That's Ida's stitch. She always did pull too tight. | | Odile, Nan, Smudge; Nan turns
Odile  | And who is it that brushes her, Nan, every evening, just before she goes out? | hip | Nan turns
Nan    | I was not having it said that we keep a shabby cat. | hip | Nan turns
Smudge | … | | Pim, Smudge
Pim    | She says that as Keeper of both ships, she couldn't take sides.
