scene; set pan; music music_jam; skin jam

Isko | The Great Pan is only a wash-tub with ambitions. I am quite at peace with it. | | Isko
Isko | Every stain I have ever feared is in there. Together. | worried | close
