scene; set door; music music_story

Pim  | Keeper, your key. The one that doesn't fit anything. Look at that lock. | point | Pim, Tock, Nan + key
Nan  | I know what it fits. I have always known. Put it away. I am going to knock. | worried
card | Tink. Tink. Tink. | Nan grave | set door_beside; Nan + spoon_knocking; music music_none
Ida  | You're late. | off; Pim grave; Tock grave; Nan grave hold | set door; Pim, Tock, Nan + spoon
Tock | Four minutes.
beat | 2.5 s | Nan grave hold; Ida grave | set door_open; Nan, Ida + spoon; push; music music_story
Nan  | I've brought it back. I'm sorry about the spoon. I'm sorry about all of it. | quiet worried hold
Ida  | This postmark is the very next morning. | worried work | Nan, Ida + parcel
Nan  | It got held up. Ida, it was in my hair. | quiet worried
Ida  | I know. I could see it, the whole time you were shouting. | | Nan, Ida
Nan  | You might have said. | grave hip
Ida  | I was enjoying being right. It wore off about the Thursday. | worried
Nan  | And you have been here ever since. With no teaspoon. | quiet worried
Ida  | I haven't stirred. | | close
beat | 2.5 s | Nan happy hold; Ida happy hold | Nan, Ida + spoon; push
Ida  | You'd better come in, then. All of you. I've only the one cup. | worried | Pim, Nan, Ida
Pim  | We have cups. | happy | close
