# A player who is at level 3 already would have to pay Drops, so the last hand is free.
tutorial; set FTU_world; from the left

Gus  | Click Rooms, then improve the Bakery. Rooms have cards too. That job brought you eight. | point
Gus  | A better oven earns more. And the door shuts with a sort of sigh. | happy
hand | Generators | down, forced
hand | Generator_Collection_One_Upgrade | up, forced
hand | Generator_Collection_Upgrade_Confirm | up, free
