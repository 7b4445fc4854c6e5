# The hand starts it when the title card closes. With a trigger it could play twice.
tutorial; set FTU_world

Pim  | Click the green button to open the Galley. There's a stove under that sheet. | point
hand | Generator_Zero_Unlock | down, forced
