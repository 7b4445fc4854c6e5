scene; set jetty; music music_regatta; skin regatta

Hob   | Roll up for the Lantern Regatta. Paper boats, a river of light, three days, no refunds. | happy wave | Hob, Goose, Pim
Hob   | Rule one: first boat home wins. Had that off a harbourmaster. Never took to it.
Hob   | So I've swapped it. Last boat home wins. Cost me a hat and a half. | happy
Pim   | What do we actually do, Hob?
Hob   | Open rooms, earn Ripples, win pennants. Every pennant's a prize to take home. | point
Hob   | The noticeboard goes by most Ripples. I'd swap that too, only it's nailed on.
Hob   | Ripples and cards stay here after. Spare Corks I change: four for a Nut, up to 500 Nuts.
Goose | … | honk; Pim worried
