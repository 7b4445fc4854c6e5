scene; set jetty; music music_regatta; skin regatta

Hob   | And here she comes. Dead last, by a mile and a half, and folded from a laundry list. | happy point | Hob, Wick + boat
Wick  | That's ours! She stopped for a duck! Then she waited for its family! | cheer
Fern  | She's gone pink. She says she wasn't being slow on purpose. She was looking at things. | | Hob, Fern + boat; boat tinted berry-light
Hob   | That's how it's done. You can't teach it. What'll you take for her, Keeper? | hip | boat tinted berry-light
Hob   | No? Not for two hats? Not for two hats and the goose? | | Hob, Goose, Fern + boat
Goose | … | Hob worried; Fern worried
Hob   | Quite right. Best swap I never made. Nobody look at the goose. | happy
