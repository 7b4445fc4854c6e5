scene; set boiler_cold; music music_story_brisk

Bram | Me? That's kind. Boiler Room'll pay double, soon as it's open. It's nearly ready. | happy | Bram
Bram | Only wants a fire in it. And a door. And then there's the pipes. | work
Bram | Your suitcase has reached the fourth stair, by the way. It's quite safe. People go round.
