scene; set bakery; music music_story_brisk

Gus   | I put it by the oven, for company. It turned round and faced the wall. | worried | Gus, Odile + bucket_turned
Odile | I am measuring it for a cosy. Thirty inches round, and not one of them helping. | work
Gus   | Is it cold, poor thing? | grave
Odile | It's a star, Gus. It has six thousand degrees, and it is keeping them to itself. | hip
Odile | I have fitted a great many people, and I know that back. It's offended. | grave
Gus   | But we've been so nice. We've said “there it is”, and “mind it”, and “whose is it”. | worried
Star  | … | | voice sky
Odile | What was that, Keeper? What is it called? | grave | close
Odile | Oh. Oh, dear. Four days aboard, and you're the first to ask. | worried; Gus worried | Gus, Odile + bucket
Gus   | They might know at the jumble sale. I'll send Wick. From a distance; he's very sudden.
