; What is heard in a room when it is collected by hand: its people's hands, close by, after the coins.
; Then what goes on there once it is entrusted: the same things, as evenly as a machine does them.

;; sfx_room_01_1
; The lid is lifted and falls back.
i "Tin"    0     0.18  -6   440  0  0.25
i "Tin"    0.13  0.22  -3   392  0  0.3
i "Air"    0.02  0.25  -16  1400 0  900 0.8 0.3

;; sfx_room_01_2
; A spoon knocks on the rim.
i "Wood"   0     0.1   -2   349  0  0.35
i "Wood"   0.14  0.1   0    349  0  0.35
i "Tin"    0.14  0.2   -14  523  0  0.2

;; sfx_room_01_3
; It boils up.
i "Many"   0     0.35  0    294  0  "Bubble" 9 0.09 0.5 1.8 0
i "Many"   0.05  0.35  -9   700  0  "Bubble" 9 0.04 0.5 1.5 0

;; room_01_work
i "Row"    0     8     -8   349  0  "Wood" 8 0.1 0 0.35 0
i "Row"    0.5   8     -14  440  0  "Tin" 4 0.2 0 0.25 0
i "Many"   0     8     -12  294  0  "Bubble" 30 0.09 0.5 1.8 0

;; sfx_room_02_1
; The treadle runs a short seam.
i "Row"    0     0.4   -2   392  0  "Wood" 6 0.05 0 0.35 0
i "Row"    0.03  0.4   -10  147  0  "Thud" 3 0.1 0 0.3 0

;; sfx_room_02_2
; Scissors through felt.
i "Rustle" 0     0.16  -2   1100 0  2200 0.4
i "Rustle" 0.2   0.16  0    1000 0  2200 0.4
i "Tin"    0.34  0.08  -14  880  0  0.3

;; sfx_room_02_3
; A reel is set down and rolls.
i "Wood"   0     0.1   0    440  0  0.35
i "Row"    0.1   0.35  -9   349  0  "Wood" 7 0.04 -0.1 0.3 0

;; room_02_work
i "Row"    0     8     -10  392  0  "Wood" 64 0.05 0 0.3 0
i "Row"    0     8     -8   147  0  "Thud" 16 0.12 0 0.3 0

;; sfx_room_03_1
; The oven's door.
i "Creak"  0     0.2   -10  262  0  40 70
i "Thud"   0.17  0.25  0    110  0  0.4
i "Tin"    0.17  0.2   -10  294  0  0.25

;; sfx_room_03_2
; Dough is turned over on the board.
i "Thud"   0     0.18  0    131  0  0.2
i "Thud"   0.2   0.16  -3   117  0  0.2
i "Rustle" 0.02  0.25  -14  900  0  1800 0.2

;; sfx_room_03_3
; A loaf leaves the peel.
i "Air"    0     0.25  -6   700  0  450 0.8 0.6
i "Wood"   0.24  0.1   0    294  0  0.3
i "Thud"   0.24  0.12  -6   147  0  0.3

;; room_03_work
i "Row"    0     8     -6   117  0  "Thud" 8 0.18 0 0.2 0
i "Row"    0.5   8     -12  294  0  "Wood" 4 0.1 0 0.3 0
i "Row"    0.1   8     -20  800  0  "Rustle" 4 0.5 0 1800 0.4

;; sfx_room_04_1
; A shovel of coal.
i "Rustle" 0     0.22  -2   700  0  700 0.3
i "Many"   0.16  0.22  -3   262  0  "Wood" 6 0.06 0.3 0.4 0
i "Thud"   0.16  0.15  -8   131  0  0.4

;; sfx_room_04_2
; A valve lets go.
i "Tin"    0     0.1   -6   349  0  0.3
i "Air"    0.04  0.42  0    2200 0  1100 0.8 0.12

;; sfx_room_04_3
; Somebody thumps the pipe, and it answers.
i "Tin"    0     0.25  0    262  0  0.3
i "Thud"   0     0.12  -4   131  0  0.3
i "Tin"    0.2   0.25  -8   294  0  0.25

;; room_04_work
i "Row"    0     8     -12  1300 0  "Air" 8 0.35 0 800 0.8
i "Row"    0.5   8     -6   131  0  "Thud" 8 0.2 0 0.3 0
i "Row"    0.5   8     -14  262  0  "Tin" 4 0.25 0 0.3 0

;; sfx_room_05_1
; A clock is wound.
i "Row"    0     0.36  0    523  0  "Wood" 9 0.03 0.1 0.4 0
i "Row"    0.01  0.36  -14  880  0  "Tin" 9 0.03 0.1 0.3 0

;; sfx_room_05_2
; It strikes one, behind its door.
i "Glass"  0     0.5   -2   587  0  0.15
i "Wood"   0     0.08  -4   294  0  0.3

;; sfx_room_05_3
; Its door shuts.
i "Wood"   0     0.06  -8   440  0  0.3
i "Wood"   0.09  0.12  0    262  0  0.35
i "Glass"  0.09  0.25  -18  1047 0  0.2

;; room_05_work
i "Row"    0     8     -4   349  0  "Wood" 16 0.07 0 0.35 0
i "Row"    0.25  8     -7   294  0  "Wood" 16 0.07 0 0.35 0
i "Row"    0.5   8     -22  587  0  "Glass" 2 0.9 0 0.15 0

;; sfx_room_06_1
; A twig is cut.
i "Wood"   0     0.05  0    587  0  0.5
i "Rustle" 0.02  0.3   -6   1300 0  500 0.25

;; sfx_room_06_2
; A clay pot is set down.
i "Wood"   0     0.14  0    349  0  0.3
i "Thud"   0     0.1   -6   147  0  0.25
i "Wood"   0.1   0.1   -8   392  0  0.25

;; sfx_room_06_3
; The can gives a splash.
i "Many"   0     0.35  0    523  0  "Bubble" 14 0.05 0.6 1.6 0
i "Air"    0     0.35  -14  1800 0  1200 1 0.3

;; room_06_work
i "Many"   0     8     -8   523  0  "Bubble" 60 0.05 0.6 1.6 0
i "Row"    0.5   8     -16  1300 0  "Rustle" 4 0.4 0 500 0.25
i "Row"    0.5   8     -10  587  0  "Wood" 4 0.05 0 0.4 0

;; sfx_room_07_1
; Two letters are stamped.
i "Thud"   0     0.14  0    147  0  0.4
i "Wood"   0     0.06  -8   294  0  0.4
i "Thud"   0.19  0.14  -2   131  0  0.4
i "Rustle" 0.08  0.1   -16  1500 0  800 0.3

;; sfx_room_07_2
; A flap claps shut.
i "Tin"    0     0.08  -6   392  0  0.3
i "Wood"   0.07  0.1   0    349  0  0.4
i "Rustle" 0     0.2   -10  1400 0  900 0.3

;; sfx_room_07_3
; The tube swallows one.
i "Air"    0     0.3   -2   350  0  1100 0.4 0.7
i "Bubble" 0.28  0.1   0    262  0  1.8

;; room_07_work
i "Row"    0     8     -4   147  0  "Thud" 16 0.14 0 0.4 0
i "Row"    0.25  8     -16  1400 0  "Rustle" 16 0.14 0 800 0.3
i "Row"    3.6   8     -8   262  0  "Bubble" 2 0.1 0 1.8 0

;; sfx_room_08_1
; A sheet comes out of the tub.
i "Many"   0     0.35  -2   392  0  "Bubble" 10 0.07 0.6 1.7 0
i "Rustle" 0     0.35  -8   900  0  3500 0.4

;; sfx_room_08_2
; The washboard.
i "Row"    0     0.3   0    294  0  "Wood" 8 0.04 0.15 0.3 0
i "Row"    0     0.3   -10  700  0  "Rustle" 8 0.04 0 2500 0.3

;; sfx_room_08_3
; A peg, and a wet shirt.
i "Wood"   0     0.05  -2   587  0  0.45
i "Thud"   0.1   0.15  0    117  0  0.2
i "Rustle" 0.1   0.2   -8   800  0  3500 0.2

;; room_08_work
i "Row"    0     8     -8   294  0  "Wood" 48 0.04 0.1 0.3 0
i "Many"   0     8     -9   392  0  "Bubble" 40 0.07 0.6 1.7 0

;; sfx_room_09_1
; A chart rolls itself up.
i "Rustle" 0     0.3   -2   1100 0  600 0.7
i "Wood"   0.3   0.08  0    349  0  0.3

;; sfx_room_09_2
; Dividers walk across the table.
i "Row"    0     0.42  0    440  0  "Wood" 4 0.06 0.1 0.4 0

;; sfx_room_09_3
; A line is drawn, and dotted.
i "Rustle" 0     0.25  0    1500 0  3500 0.5
i "Wood"   0.32  0.05  -3   392  0  0.4

;; room_09_work
i "Row"    0     8     -6   440  0  "Wood" 16 0.06 0 0.35 0
i "Row"    0.2   8     -12  1400 0  "Rustle" 8 0.5 0 3000 0.5

;; sfx_room_10_1
; The ratchet takes three teeth.
i "Row"    0     0.36  0    294  0  "Wood" 3 0.1 0.12 0.5 0
i "Row"    0     0.36  -8   262  0  "Tin" 3 0.15 0.12 0.35 0

;; sfx_room_10_2
; The coil gives a little.
i "Creak"  0     0.3   -4   175  0  25 60
i "Tin"    0.28  0.3   0    175  0  0.3

;; sfx_room_10_3
; A hammer on the housing.
i "Tin"    0     0.3   -3   220  0  0.35
i "Thud"   0     0.14  0    110  0  0.4

;; room_10_work
i "Row"    0     8     -6   262  0  "Wood" 24 0.08 0 0.45 0
i "Row"    0     8     -12  220  0  "Tin" 8 0.25 0 0.3 0

;; sfx_room_LR_01_1
; Paper is folded and creased.
i "Rustle" 0     0.18  -2   1200 0  700 0.4
i "Rustle" 0.2   0.2   0    1500 0  2600 0.6

;; sfx_room_LR_01_2
; The lantern's hoop snaps in.
i "Wood"   0     0.06  -4   440  0  0.4
i "Wood"   0.12  0.1   0    349  0  0.4
i "Rustle" 0.12  0.15  -12  1300 0  700 0.1

;; room_LR_01_work
i "Row"    0     8     -8   1300 0  "Rustle" 8 0.25 0 900 0.4
i "Row"    0.6   8     -6   392  0  "Wood" 8 0.08 0 0.35 0

;; sfx_room_LR_02_1
; The plane takes a shaving.
i "Rustle" 0     0.32  0    900  0  6000 0.5
i "Wood"   0.32  0.08  -3   294  0  0.4

;; sfx_room_LR_02_2
; A mallet, twice.
i "Wood"   0     0.12  -2   294  0  0.4
i "Wood"   0.2   0.12  0    294  0  0.4
i "Thud"   0.2   0.12  -6   131  0  0.3

;; room_LR_02_work
i "Row"    0     8     -8   900  0  "Rustle" 8 0.5 0 5000 0.5
i "Row"    0.6   8     -6   294  0  "Wood" 8 0.1 0 0.4 0

;; sfx_room_LR_03_1
; The oars take hold.
i "Creak"  0     0.28  -4   262  0  30 60
i "Wood"   0.26  0.12  0    262  0  0.35

;; sfx_room_LR_03_2
; Blades go in.
i "Wood"   0     0.08  -4   294  0  0.3
i "Many"   0.06  0.35  0    349  0  "Bubble" 10 0.08 0.6 1.6 0

;; room_LR_03_work
i "Row"    0     8     -6   262  0  "Wood" 4 0.12 0 0.35 0
i "Row"    1.7   8     -12  262  0  "Creak" 4 0.3 0 30 60
i "Row"    0.1   8     -12  294  0  "Bubble" 16 0.09 0 1.6 0

;; sfx_room_LR_04_1
; A rope is made fast.
i "Creak"  0     0.25  -2   220  0  60 25
i "Thud"   0.2   0.16  0    131  0  0.3

;; sfx_room_LR_04_2
; Something is fished out.
i "Many"   0     0.25  0    349  0  "Bubble" 8 0.08 0.6 1.8 0
i "Wood"   0.28  0.1   -2   294  0  0.3

;; room_LR_04_work
i "Row"    0     8     -6   131  0  "Thud" 4 0.2 0 0.25 0
i "Many"   0     8     -7   349  0  "Bubble" 30 0.08 0.6 1.8 0

;; sfx_room_JS_01_1
; A handful goes into the pail.
i "Many"   0     0.28  0    294  0  "Tin" 6 0.08 0.15 0.15 0
i "Rustle" 0     0.2   -10  1300 0  500 0.3

;; sfx_room_JS_01_2
; A branch springs back.
i "Rustle" 0     0.3   0    1200 0  700 0.15
i "Wood"   0.02  0.08  -4   392  0  0.3

;; room_JS_01_work
i "Many"   0     8     -4   294  0  "Tin" 24 0.08 0.15 0.15 0
i "Row"    0     8     -12  1200 0  "Rustle" 4 0.4 0 600 0.3

;; sfx_room_JS_02_1
; The mill turns once.
i "Rustle" 0     0.4   -2   700  0  2500 0.5
i "Wood"   0.34  0.1   0    262  0  0.35

;; sfx_room_JS_02_2
; A sack is set down.
i "Thud"   0     0.2   0    98   0  0.2
i "Rustle" 0.02  0.3   -6   900  0  1800 0.15

;; room_JS_02_work
i "Row"    0     8     -10  700  0  "Rustle" 8 0.8 0 2200 0.5
i "Row"    0.7   8     -5   262  0  "Wood" 8 0.1 0 0.35 0

;; sfx_room_JS_03_1
; The jam spits.
i "Many"   0     0.3   0    196  0  "Bubble" 5 0.13 0.4 2 0
i "Rustle" 0.1   0.1   -16  1200 0  900 0.2

;; sfx_room_JS_03_2
; The long spoon goes round the pan.
i "Rustle" 0     0.3   -4   600  0  3000 0.5
i "Wood"   0.3   0.12  0    262  0  0.3
i "Tin"    0.3   0.2   -14  294  0  0.2

;; room_JS_03_work
i "Row"    0     8     -10  600  0  "Rustle" 8 0.7 0 2600 0.5
i "Many"   0     8     -5   196  0  "Bubble" 20 0.13 0.4 2 0

;; sfx_room_JS_04_1
; A lid is turned tight.
i "Creak"  0     0.25  -6   392  0  50 90
i "Wood"   0.25  0.08  0    349  0  0.4

;; sfx_room_JS_04_2
; The jar joins the others.
i "Wood"   0     0.1   0    262  0  0.3
i "Glass"  0.01  0.25  -8   880  0  0.15

;; room_JS_04_work
i "Row"    0     8     -8   1100 0  "Rustle" 8 0.4 0 3500 0.4
i "Row"    0.7   8     -5   262  0  "Wood" 8 0.1 0 0.3 0
i "Row"    0.71  8     -17  880  0  "Glass" 8 0.2 0 0.15 0
