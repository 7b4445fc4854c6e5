tutorial; set FTU_world

Pim  | Click the Store, then Aunt Verbena's parcel. There's 40 Nuts to pay on it. | point
Pim  | She's nobody's aunt that we can trace. But she sends cards, and cards bring crew.
hand | Store | down, forced
hand | Store_Crate_Common | up, forced
hand | Store_Crate_Confirm | up, forced
