scene; set clocks; music music_story_brisk

Odile | Tock, I have been round with the harbour's time. Every clock aboard is four minutes slow. | hip | Odile, Tock, Bram
Bram  | I had the Galley one nearly right. Somebody put it back in the night.
Tock  | Naturally. I set them all myself, on the hour, by the chime. | hip
Odile | But why four minutes?
Tock  | It is how long it takes, madam. Ask anybody who has made tea.
Odile | One moment. The Keeper would like to know: by what chime? | point
Tock  | The chime. The small, far one. Do you not all get it in the spout?
Bram  | Not got a spout. | worried
Tock  | Oh. Then what have you supposed, all this time, that I was nodding at? | worried | close
