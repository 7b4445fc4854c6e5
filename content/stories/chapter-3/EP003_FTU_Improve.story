# Entrusting costs too much yet, so the hand stops short of it.
tutorial; set FTU_world; from the left

beat | 0.5 s
Gus  | Click the Bakery's cog, then improve me. I need to be level 2 before I'm left alone.
Gus  | It's three cards and 25 Nuts. Then entrust me, when you have the Glints. No rush. Please. | worried
hand | Generator_One_Automate | down, forced
hand | Character_Requirement_Upgrade | up, forced
hand | Character_Collection_Purchase | up, forced
hand | Character_Collection_Confirm | up, forced
