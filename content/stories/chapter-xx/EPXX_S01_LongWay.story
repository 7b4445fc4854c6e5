# It tells the ending, so it must follow chapter 6.
scene; set bow_both; music music_story

Isko | I have got out that Tuesday afternoon. It seemed a pity. It was never finished. | happy | Isko, Tock + afternoon
Tock | I have been punctual all week. There is nobody there. I mean to go back to how I was. | hip
Wick | Note for you, Keeper! It says “Coming shortly, Wick”! I told you you'd get it! | happy hold | Wick, Bram + note
Bram | And your suitcase is nearly up the stairs. | happy
Ida  | Is nobody having this biscuit? | point | Pim, Ida, Nan + biscuit
beat | 2 s | Pim worried; Nan worried; Ida work | Pim, Ida, Nan; push
Ida  | Stale.
Zuri | Next port's two days off. Or there's a long way round, if you give me a minute. | hold | Zuri, Ida, Nan + note
Nan  | The long way. Not that it is any business of ours. We are retired. | happy; Ida happy
Pim  | Keeper, have you a moment? There's a new Echo in the Galley. Came out this morning. | | set galley; Pim
Echo | … | | Pim + keeper_echo; voice lagoon
Pim  | No, it's nobody's grandmother. It goes about asking people things.
Pim  | Look how it's holding the cup. | happy
beat | 3 s | Pim happy
Pim  | That's the ship sure of you, then. Come on. There's soup. | happy | close
