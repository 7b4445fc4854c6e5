scene; set galley; music music_story

Pim   | What's that in your pocket, Keeper? The half from the tea tin? Go on, then. Try it. | | Pim, Odile + parcel, label_half
beat  | 1.5 s | | Pim, Odile + parcel, label_whole; push
Pim   | “Ida Thrupp, Keeper of the And Mend.” It wasn't an instruction. It's a ship. | hold
Odile | Make Do, And Mend, and four screw holes. We have a sister, and nobody has mentioned her. | hip
Odile | And what bold handwriting. One can almost hear it. Nan, do come and look.
Nan   | What is that doing here? | worried | Pim, Odile, Nan + parcel
Pim   | It came back, Nan. It never got there. | grave
Nan   | Never got there. | worried | close
Nan   | I have just remembered some laundry. | grave hip
Odile | The laundry is the other way. No, don't tell her. | worried | Pim, Odile + parcel
Pim   | I'll leave some soup outside her door. | worried
