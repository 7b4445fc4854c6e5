scene; set jetty; music music_regatta; skin regatta

Pim | I'm on lanterns. The paste's flour and water, which is halfway to soup. | happy | Pim
Pim | You can leave the Lantern Bench with me. I've only seasoned it once. | work
