scene; set pan; music music_jam; skin jam

Odile | I have been put in the Sugar Mill. Somebody hopes it will rub off. | hip | Odile
Odile | It won't, dear. But what a sweet idea. | happy
