scene; set loft; music music_story_brisk

Odile | You chose me. How sensible, and so early in the job. | happy | Odile
Odile | Here is your coat. I have let out the pockets. People will give you things to keep. | hold | Odile + coat
Odile | The Mending Loft will pay double. Do stand up straight, dear. It's a good coat now. | hip | Odile
