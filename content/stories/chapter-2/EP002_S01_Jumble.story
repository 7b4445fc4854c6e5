scene; set front; music music_story_brisk

Nan   | So you're the Keeper. I am Nan Bristow. I am retired, and I shall not interfere. | hip | Nan, Odile
Nan   | I have bought you a star. | happy point | Nan, Odile + bucket
Odile | She was sent out for coal. There is ice on the sofa, and she found a jumble sale. | grave hip
Nan   | It was half price.
Odile | It is in a bucket, Nan. | grave
Nan   | The bucket was full price. | happy | close
Bram  | Get that in the boiler and we'd be warm all over. It nearly looked at me just now. | | Nan, Odile, Bram + bucket
Star  | … | Bram worried | bucket pulses; voice sky
Nan   | It wants a good talking-to. I'd do it myself, but I am retired. | hip
