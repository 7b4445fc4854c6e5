# The player may have changed the switch. Two clicks leave it as it was.
tutorial; set FTU_world

Pim  | Click the Buy switch. It changes how many Echoes come at a time. | point
hand | ChangeHoloCrew | down, forced
Pim  | Now click it back. It's one at a time, or Max: all you can afford, up to the next mark.
hand | ChangeHoloCrew | down, forced
Pim  | Every mark doubles what a room pays. So I go by handfuls, the same as with barley. | happy
