scene; set pan; music music_jam; skin jam

Gus | I'm on the Berry Nets. You don't pick them. You stand underneath and say something kind. | | Gus
Gus | They let go in their own time. | happy hold
