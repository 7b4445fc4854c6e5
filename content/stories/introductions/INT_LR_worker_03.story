scene; set jetty; music music_regatta; skin regatta

Bram | They've given me the Rowing Choir. I've a good ear. It's this one. | happy listen | Bram
Bram | We're nearly together now. Same song, most of us.
