scene; set jetty; music music_regatta; skin regatta

Wick | The choir's started! They row and sing at the same time! Nobody asked them to! | happy point | Wick, Bram, Fern
Bram | Nearly in tune, that. | happy
Fern | The reeds have asked me to say that it isn't. | worried
Wick | Look at the boats go! They're trying to get away! | cheer
Bram | But we want to come last. | worried
Fern | Then the choir had better go in front. Nothing will want to catch that up.
Bram | I'll tell them it's an honour.
