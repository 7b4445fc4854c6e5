scene; set pan; music music_jam; skin jam

Verbena | I have held fourteen thousand jars to the light, and I beg to report that one is perfect. | | Gus, Odile, Verbena + jar_pins
Verbena | Clear, bright and entirely firm. I turned it over and nothing moved. | happy hold
Odile   | That is my jar of hat pins. | hip
Gus     | It's not really for eating. | worried
Verbena | I have one opinion, and it has never mentioned eating. First prize. | point
Verbena | Postscript. I do not really need the jam. Only people so seldom come for no reason. | worried | close; music music_story
Odile   | Then we shall come again for no reason, dear. Have the jars ready. | happy
