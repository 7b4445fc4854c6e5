scene; set glasshouse; music music_story

Fern | I'm Fern. The tomatoes thought it was time I said hello. | wave | Fern
Fern | They like you. The leeks would rather wait and see.
Fern | I do try to hear both sides. But I generally end up with the tomatoes. | happy
