scene; set pan; music music_jam; skin jam

Gus     | Some jars have come. Fourteen thousand. They do clink so. | worried | Gus, Odile + jar
Odile   | And a letter. “Dear all, just a line about jam.” It is page one of ninety. | hold | Gus, Odile + note
Verbena | I have come with the letter, in case any of it is unclear. I have one opinion. | | Gus, Odile, Verbena
Verbena | It is that jam should set. I go into this from page four. | point
Odile   | And what is the Keeper to do, in under a page? | hip
Verbena | Open rooms and gather Berries. Each pennant wins a prize. The season lasts three days.
Verbena | Postscript. Berries and cards stay with me. Four spare Lids fetch a Nut, up to 500 Nuts.
Verbena | Further postscript. You are all looking thin. | worried | close
