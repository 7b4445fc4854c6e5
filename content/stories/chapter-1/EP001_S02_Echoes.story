scene; set galley; music music_story

Pim  | Yes, you can see the shelves through them. You've been very good about it. | | Pim, Echo
Pim  | The ship remembers everyone who ever worked here. When she's busy, she remembers harder. | Echo work
Pim  | One of you? Not yet. She likes to be sure of a person. | Echo work
Pim  | That's my grandmother. | happy wave
Echo | … | work | voice lagoon
Pim  | No, no, she's perfectly well. She keeps bees. This is just how the ship thinks of her. | Echo work
Echo | … | point | voice lagoon
Pim  | She says you're holding the cup wrong. | Echo hip
Pim  | She says welcome. | happy; Echo happy wave
