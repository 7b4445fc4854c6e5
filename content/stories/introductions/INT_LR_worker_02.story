scene; set jetty; music music_regatta; skin regatta

Wick | I've got the Paper Dockyard! It's envelopes, but they float! | happy wave | Wick
Wick | We're to build them slow! I've done forty! | cheer
