scene; set pan; music music_jam; skin jam

Isko    | The Great Pan is on the boil. I have kept the reds apart from the purples. | happy | Isko, Verbena
Verbena | I shall taste it, purely as a formality. | hold | Isko, Verbena + spoon
Verbena | One more spoon, to be certain. | happy work
Verbena | Further to my last spoon, one or two points remain outstanding. | work
Isko    | That was the whole batch. I am not cross. I am sticky. | worried | close; Isko tinted #FFD6EA
Verbena | Then I am pleased to inform you that it would have set. | happy
Hollis  | Bigger pan. Smaller spoon. | | Verbena, Hollis + spoon
