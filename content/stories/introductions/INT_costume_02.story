scene; set loft; music music_story_brisk; skin sunday

Odile | My opera coat. I have never been to the opera. It seemed unfair on the singers. | hip | Odile
Odile | Every room will pay double. Nobody drops a stitch in front of this lining. | happy
