scene; set bakery; music music_story

Gus | Don't clap, Keeper. There's a tray of buns just finding its feet. | worried | Gus
Gus | Soon I'll run the oven alone. | happy
Gus | If nobody shuts a door. Or thinks loudly. | worried | close
