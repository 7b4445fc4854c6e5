lean-in; set FTU_world

Nan | You want a nap. This is not interfering. It is a diagnosis. | point
Nan | You shut your eyes, and when you open them your entrusted rooms have done hours of work.
Nan | I have had nine since that parcel came. I am not avoiding anybody. | hip
