tutorial; set FTU_world

Pim  | That's a job done. Click it, up at the top, to claim your Nuts. | happy point
Pim  | Finish the list and we can sail. It writes itself. We think it does it at night.
hand | Goal0 | up, forced
