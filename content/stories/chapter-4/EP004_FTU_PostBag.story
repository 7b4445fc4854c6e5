# The bag is full when the chapter begins. Any later, the player might have emptied it.
tutorial; set FTU_world

Wick | Click the Store, then open the Post Bag! It's free! | happy point
Wick | It fills up by itself every four hours! I don't even have to run! I still do! | cheer
hand | Store | down, forced
hand | Store_Crate_Timed | up, forced
