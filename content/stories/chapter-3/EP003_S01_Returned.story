scene; set box; music music_story_brisk

Wick | Parcel! It's not for us, it's from us! It's come back! | happy point | Wick, Pim + parcel
Pim  | We've not sent a parcel.
Wick | Not lately! Look at the postmark! It's been out for sixty years!
Pim  | “Ida Thrupp, Keeper of the”. Keeper of the what? The rest's torn off. | work
Wick | So they tried every Ida! Eleven thousand Idas! They never gave up! I love the post! | cheer
Pim  | It's very light. Something's sliding about. Do we open it?
Wick | Not till we've tried everything! There's a rule! | worried
Pim  | I'll put it by the stove, then. It's had a long day. | happy
