scene; set bow; music music_story_brisk

Pim  | It's not rain, exactly. It's more as if the air's been told off. | worried | Pim, Zuri + drizzle, umbrella
Zuri | I know what it is. It's on a chart. Give me a minute. No, that's a pattern for a sock. | hold | Pim, Zuri + drizzle, umbrella, note
Zuri | Here. “The Drizzle. Lost property.” It's somebody's weather, and they never came for it. | happy hold
Pim  | Can we go round?
Zuri | We can, but the chime's in the middle. Wait, there's a ticket. I had it a minute ago.
Zuri | “Left by two ships, on a Tuesday. There was an atmosphere.” | hold | close
Pim  | And it's been hanging about ever since. No wonder it's gone grey. | worried
Pim  | I'd say soup, but it's wet enough. Open the Cloud Laundry, Keeper. This is one for Isko. | point
