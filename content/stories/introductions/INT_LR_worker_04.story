scene; set jetty; music music_regatta; skin regatta

Fern | I'm to ring the bell on the Starting Jetty, as soon as everybody's ready. | | Fern
Fern | The watercress says nobody is ever really ready. So it may be a little while. | happy
