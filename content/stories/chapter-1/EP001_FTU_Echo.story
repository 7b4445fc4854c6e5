# The card of the new room and four frames outlast the first round.
tutorial; set FTU_world

Pim  | Click the same button again to call some Echoes. They're the blue ones. They help. | point
hand | Generator_Zero_PurchaseCrew | down, forced
Pim  | Echoes earn Glints, a round at a time. The ring shows how the round's coming on.
Pim  | When the ring turns gold, click it to collect. | point
hand | Generator_Zero_CollectCredit | down, forced
Pim  | Keep collecting, and call another Echo whenever you can. The rest is washing up. | happy
