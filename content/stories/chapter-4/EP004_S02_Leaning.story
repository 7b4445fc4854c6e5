scene; set glasshouse; music music_story

Bram | You're leaning again. | | Fern, Bram; Fern leans
Fern | I'm listening. | | Fern leans
Bram | To what? | | Fern leans
Fern | It would be rude to ask before it's finished. | | Fern leans
Fern | There. Seven. The pumpkin made it seven as well. | happy
Bram | And it's four minutes past, by the harbour. That's Tock's chime, that is.
Fern | It comes from the left. It's always the left, wherever we sail. The beans grow that way. | point | Fern; Fern turns
Bram | Can't always be the left. Not if we keep going. | worried | Fern, Bram
Fern | I did put that to the beans. But they were very sure.
