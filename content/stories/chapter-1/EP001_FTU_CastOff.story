tutorial; set FTU_world

Pim  | That's the list done. Click Cast off, then once more to show you mean it. | happy point
Pim  | Rooms and Glints start afresh in every port. Crew, cards, Nuts and Drops come with us.
Pim  | Then click the Great Kettle as fast as you can. The ship won't leave till it whistles. | work
hand | EpisodeEnd | up, forced
hand | EpisodeEnd_Confirm | up, forced
