scene; set box; music music_story

Fern | This is the Dew Moth. She goes round the leaves at night and saves whatever's spare. | | Fern + moth
Fern | It comes to a Drop every eight hours. Click her in the Box Room. She won't like to ask. | point
