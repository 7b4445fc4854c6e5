scene; set bow; music music_story

Isko | That is the last of it. Washed, aired, folded in three and put in the linen cupboard. | happy hold | Isko, Wick + afternoon
Isko | One Tuesday afternoon, fine, with a light breeze. It has hardly been worn.
Wick | I can see for miles! There's nothing for miles! Nothing, and more nothing, and… | point | Isko, Wick
beat | 3 s | | set sister; nobody; push
Wick | There's a lamp. | quiet off
Isko | In all that wet. Somebody has been out to dry it, every night. | off
Nan  | She always would leave the landing light on. I told her it was a shocking waste of oil. | off
Nan  | Well, don't hurry on my account. Can this ship go no faster? | grave hip | Nan; close
