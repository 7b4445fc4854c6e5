scene; set front; music music_story_brisk

Nan | I am not coming out of retirement. I am bringing it with me. | hip | Nan
Nan | I shall stand in every room and say nothing. You will find they all pay double. | point
Nan | That is not how you hold a cup. No, leave it. I've got used to it now. | happy
