scene; set mainspring; music music_story

Bram   | Had a look at the And Mend through the porthole. Her spring's run right down. | worried | Bram, Hollis, Odile
Bram   | She'll never light a window. And you can't run two ships off one. Can you, Hollis? | grave
Hollis | One spring. Two ships. It was built for both. | point
Odile  | That's his nine for today. Thank you, Hollis. Go and have a sit down.
Bram   | But it'd want sixty years of winding put in. Where's that to come from? | worried
Odile  | He can't, dear. We shall have to ask him tomorrow. | grave
beat   | 2.5 s | Hollis worried | push
Hollis | Saved hers. | grave | close
Bram   | There's a second drum back here. It's full. He's wound her share, every day. | point
Odile  | Eleven words. No, I'm quite all right, Keeper. It's the oil. | worried | close
