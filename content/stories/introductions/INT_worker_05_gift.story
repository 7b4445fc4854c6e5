scene; set front; music music_story_brisk

Tock | Good evening. I am Tock. I have come to be considered, if you have not yet chosen. | hold | Tock
Tock | You have? And it was I? Then the Clock Ward shall pay double, when it opens. | happy
Tock | Your hat. I have kept it warm. I keep everything warm; it cannot be helped. | hold | Tock + hat
