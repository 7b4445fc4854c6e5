scene; set bow; music music_story

Bram  | Gladys has thawed the whole bow. There was a brass plate under that ice. | point | Bram, Odile
Odile | “Make Do”. And not even in the middle. I can't be expected to live with that. | grave hip
Bram  | It's not off-centre, it's half. Four screw holes, look, where there was another.
Odile | Nan, you were Keeper for sixty-one years. What went here? | | Bram, Odile, Nan
Nan   | Woodworm. | hip
Odile | In an iron ship. In a rectangle.
Nan   | They were very well brought up.
Bram  | I'll fill them in, then. I've nearly got some putty. | work
Nan   | You will leave them exactly as they are. | worried | close
Bram  | Right. Well. Cast off when you like, Keeper, and click Gladys. She likes a cheer. | Odile worried | Bram, Odile
