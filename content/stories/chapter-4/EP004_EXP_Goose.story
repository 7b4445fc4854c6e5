# It has no hand, because the goose may be out.
explainer; set FTU_world; comes first

Hob | When my goose is in the Front Room, there's a swap on. Click the goose to see it.
Hob | You give one thing, you get another. Turn it down, and I'll be back before long.
Hob | Hob Nettle's the name, and this advice is free: look at the offer, not at the goose.
