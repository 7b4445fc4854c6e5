scene; set galley; music music_story

Wick  | I've tried everything! So now it's the other rule! The sender opens it! | | Wick, Odile, Pim + parcel
Odile | The sender is asleep with her eyes open. It had better be the Keeper. | hip
beat  | 2 s | | Wick, Odile, Pim + spoon; push
Pim   | It's a teaspoon.
Wick  | Sixty years! Eleven thousand Idas! It must be a really good one! | happy
Odile | It's slightly bent. There is a note. “Sorry about the spoon.” It isn't signed. | grave hold | Wick, Odile, Pim + note
Pim   | You can see the dents from the other goes. There must have been twenty. | worried hold
Odile | Somebody found that very hard to say. And then nobody heard it. | worried hold | close
Pim   | Kettles, clocks, umbrellas and apologies. It's what we mend. I'd say we take the job. | hold | Wick, Odile, Pim + spoon
Wick  | I'll deliver it! Where is she? | happy hold
Pim   | No idea. Cast off, Keeper. I'll do a flask. | happy
