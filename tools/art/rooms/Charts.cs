namespace Art;

static partial class Rooms
{
    /// <summary>Not yet open: the telescope is too tall for its sheet.</summary>
    static Room Charts(int level)
    {
        var room = new Room();
        room.Wall += Shell("#251E4A", "#453A72", "#5E537F", "#5F5488");
        var random = new Random(21);
        room.Wall += Shape("M84 218V150C84 4 396 4 396 150V218z", "#6A5F94")
            + Clipped("M96 210V150C96 20 384 20 384 150V210z",
                Rect(90, 10, 300, 210, 0, Down("#120E36", "#3F2F86"))
                + Ellipse(240, 140, 200, 44, Glow("#8FA5FF", .6), "transform='rotate(-20 240 140)'")
                + Each(44, _ => Circle(96 + random.NextDouble() * 288, 36 + random.NextDouble() * 174, random.NextDouble() * 1.7 + .6, Cream0))
                + Line("M150 150L190 96L246 120L300 78L346 130", Sky.Light, 1.8, "opacity='.7' stroke-dasharray='3 5'")
                + Circle(190, 96, 3.4, Cream0)
                + Circle(246, 120, 3.4, Cream0)
                + Circle(300, 78, 4, Cream0))
            + Line("M240 40V212M96 150H384M144 74L336 74", "#6A5F94", 4, "opacity='.9'");
        room.Wall += Shape("M120 214L360 214L420 420L60 420z", Fade("#AEB8FF", .28, 0));
        // telescope under a sheet, boxes, a rolled rug
        room.Machine +=
            Line("M214 300L176 384M262 300L262 388M300 290L344 384", DarkBrass, 9)
            + Line("M214 300L176 384M262 300L262 388M300 290L344 384", Brass, 4)
            + At(322, 192, 1,
                Shape("M-30 -22L34 -38L44 6L-18 20z", Cylinder("#8C7BC4"))
                    + Shape("M30 -42L44 -45L56 8L42 12z", Cylinder(Brass))
                    + Shape("M46 -40C56 -36 62 -6 54 4z", Sky.Light));
        room.Machine +=
            Shadow(250, 370, 120, 14)
            + Shape(
                "M146 340C158 316 166 300 176 266C184 234 240 196 296 176C318 170 334 190 336 210C332 236 322 250 320 276C324 300 340 318 346 338C332 332 322 348 306 340C290 332 284 350 266 342C248 334 240 352 222 344C204 336 194 350 176 342C166 336 156 346 146 340z",
                Down("#D2CAE8", "#8A80B0"))
            + Line(
                "M194 262C190 290 184 316 182 336M232 226C232 270 228 304 226 336M284 196C286 244 276 300 274 334M314 250C310 286 312 312 314 334",
                "#6E6496",
                4,
                "opacity='.5'")
            + Shape("M176 266C184 234 240 196 296 176C318 170 334 190 336 210C310 204 256 224 226 250C206 264 188 272 176 266z", "#EAE4F6");
        room.Props +=
            Crate(40, 376, 66, 52, "#75688F")
            + Crate(54, 324, 46, 38, "#85789F")
            + Shape("M400 384h56v-40q-28 -14 -56 0z", "#6E6290")
            + Line("M404 350h48M404 362h48", "#8A7EAC", 3)
            + Web
            + Line("M474 24L430 26M474 24L440 70M458 25Q452 44 450 52", Cream0, 1.5, "opacity='.35'");
        return room;
    }
}
