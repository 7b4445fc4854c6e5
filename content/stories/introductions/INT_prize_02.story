scene; set box; music music_story_brisk

Verbena | Dear Keeper, I am standing in front of you. I hope this finds you well. | wave | Verbena
Verbena | I shall stop a night or two, and have brought eleven trunks. Your rooms will pay double.
Verbena | I remain, as you will discover, Aunt Verbena. | happy | close
