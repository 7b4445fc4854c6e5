scene; set mainspring; music music_story

Hollis | Morning. That leaves five. | | Hollis
Hollis | I wind. You keep. Good. | happy
