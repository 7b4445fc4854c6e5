scene; set boiler_cold; music music_story_brisk

Wick   | I'm Wick! Did you get my note to say I was coming? You will! | happy wave | Wick, Odile, Bram + bucket; Wick spins in
Wick   | I ran back to the jumble sale, and they did know! Letter for the star! | hold | Wick, Odile, Bram + bucket, letter
Odile  | Stars don't get letters. | hip
Wick   | This one does now! I did the envelope and the Keeper did the inside! | happy
Odile  | “Dear Gladys. We are sorry we didn't ask. There is a room here, if you would like it.” | hold | Wick, Odile, Bram + bucket, note; music music_story
Gladys | … | | Wick, Odile, Bram + gladys_awake, note; gladys_awake pulses; voice honey
Odile  | “It has a round window, and a man called Bram, who would be glad of the company.” | hold
Bram   | That's true, that is. | worried | close
beat   | 2 s | | set boiler; nobody; push
Bram   | She's in. She's got her feet up. Feel that pipe, Keeper. | off
Odile  | Ninety years on the end of a pier, and they sold her as “Sundries”. I'd have sulked. | off
