# The welcome gift starts it.
lean-in; set FTU_world

Pim   | Three of the crew want to help on your first day. They've already got your luggage.
Odile | Odile, Mending Loft. I have your coat, dear. I got to it just in time. | hip
Bram  | Bram, Boiler Room. Your suitcase is nearly up the stairs. | happy wave
Pim   | And Tock, from the clocks, has your hat. He'll be here in four minutes.
Pim   | Click the one you'd like; the others join later. Odile's room opens first, if that helps. | point
