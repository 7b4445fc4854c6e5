# The beat lets the Galley celebrate Pim; its cog is hidden meanwhile.
tutorial; set FTU_world

beat | 4 s
Pim  | Click the Galley's cog, then Entrust. I'll collect every round, even while you're away. | point
Pim  | You see to the star. I'll mind the pots. | happy
hand | Generator_Zero_Automate | down, forced
hand | Generator_Automation_Confirm | up, forced
Pim  | Keep your spare cards. They make us better, once Rooms and Crew open at the next port.
