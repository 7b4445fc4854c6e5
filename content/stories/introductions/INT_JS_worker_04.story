scene; set pan; music music_jam; skin jam

Hollis | Labels. One word each. | | Hollis
Hollis | Jam. Jam. Jam. Jam. Bliss. | happy work
