tutorial; set FTU_world

Odile | Click the Store and buy the Small Jar of Nuts. That job paid the 10 Drops it costs. | point
Odile | Drops are pretty and scarce. Nuts hold things together. One meets both sorts, dear. | hip
hand  | Store | down, forced
hand  | Store_Currency_Soft_Zero | up, forced
hand  | Store_Currency_Soft_Confirm | up, forced
