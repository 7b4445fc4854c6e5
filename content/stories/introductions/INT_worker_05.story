scene; set clocks; music music_story_brisk

Tock | I gather that I have just been welcomed aboard. I am sorry to have missed it. | hold | Tock
Tock | The Clock Ward pays double in my care. Half the patients are run down, and half wound up.
Tock | Yes, a teapot. One trains for one thing, and is called to another. | hip
Tock | And your hat. It was ready four minutes after you needed it. | hold | Tock + hat
