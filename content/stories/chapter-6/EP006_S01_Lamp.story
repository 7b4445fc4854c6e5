scene; set sister; music music_story

Odile | The And Mend. Not a patch on her. I mean that purely as a description. | off | nobody
Pim   | It's all under dust sheets in there. Somebody's ironed the dust sheets. | worried | Odile, Pim
Odile | There are Echoes at the windows. Twelve. Why do they stand so still? | off | nobody
Pim   | They only move to help. I don't think anyone's asked them for a long time. | worried | Odile, Pim
Nan   | Ida never could ask for things. She asked for a spoon once, and look what happened. | grave | Odile, Pim, Nan
Wick  | I could have that parcel there in nine seconds! | happy | Odile, Wick, Nan
Nan   | It is going by hand. I shall go across when this ship is fit to be seen, and not before. | grave hip
Odile | Every room, Keeper, top to bottom. She's terrified, and we may as well get the good of it. | | Odile; close
