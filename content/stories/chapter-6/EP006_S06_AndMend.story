scene; set bow; music music_story

Ida    | You'll want this. I've been using it as a tray. | hold | Odile, Ida + plate
Odile  | The same four holes. How is it coming along, Bram? Nearly? | Bram work | Bram, Odile, Ida
Bram   | No. That's done. | | close
beat   | 2.5 s | | set bow_both; nobody; push
Nan    | Sixty years I've made do. I can't say I recommend it. | | Nan, Ida
Ida    | No. Well. Now we do the other half. | happy
Hollis | Spring's on. Ask them. | point | set sister; Hollis, Ida, Pim
Ida    | My Echoes? I shouldn't know how to put it. I'm out of the habit. | worried
Pim    | The Keeper just asks. It's worked on a star and a teapot. Go on, Keeper, show her.
Ida    | Oh. Like that. Well, then. I could do with a hand, please. If anybody's there. | worried | Ida; close; music music_none
beat   | 6 s | | set sister_lit; nobody; push; music music_title
Wick   | One! Two! That's her galley! Nine! Ten! It's all of them! It's everybody! | off
Nan    | Every window. That is a shocking waste of oil. | worried | Nan, Ida
Ida    | Yes. | happy
Nan    | Leave them on. | quiet happy; Ida happy | close
beat   | 4 s | | set night; nobody + ships; pull
