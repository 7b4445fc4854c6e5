# The story panel gives the Cat Nap as this begins.
tutorial; set FTU_world

Nan  | Click the Store, then the Cat Nap, and take it. It's one of mine. Hardly slept in. | point
hand | Store | down, forced
hand | Store_Currency_Time_One | up, forced
hand | Store_Currency_Time_Confirm | up, forced
