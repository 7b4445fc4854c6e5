/*
 * Builds the features of a drawn face as SVG fragments, chosen by the named kinds in the look and
 * by the mood. Eye, Brow, Nose and the three mouth methods return strings and change nothing,
 * while Moustache and OnTheFace append to the layer they are given. Positions mostly count from
 * Middle and look.Face.Y, but the goatee, both moustaches and the two mouths drawn with facial
 * hair have fixed coordinates and do not follow Face.Y. Y grows downwards, so a negative offset is
 * up. A fragment joined later paints over the earlier ones, which makes the order of the sums
 * matter.
 */
namespace Art;

/// <summary>Features of a face, each kind in all moods. They sit right of the middle; that turns the head.</summary>
static class Faces
{
    /// <summary>
    /// Nose, mouth and spectacles are placed from this line, but Eye and Brow take their x from the
    /// caller. For the lenses to frame the eyes, that x has to be close to Middle - Gap on the left
    /// and Middle + Gap on the right.
    /// </summary>
    public const double Middle = 20;

    /// <summary>
    /// Two highlights on opposite sides of the pupil, scaled by its radius: with r = 11 the large
    /// one sits 3.5 right and 5.5 up with radius 4.4, the faint one 3.5 left and 6 down with radius
    /// 2.2.
    /// </summary>
    static string Glint(double x, double y, double r) =>
        Circle(x + r * .32, y - r * .5, r * .4, White) + Circle(x - r * .32, y + r * .55, r * .2, White, "opacity='.6'");

    /// <summary>
    /// An eye squeezed shut by a smile, arching upwards. The curve rises to half the height of its
    /// control point: for w = 22 that point is 15.8 above the ends, so the arch is about 7.9 high.
    /// A blink bends the other way, which keeps the two apart.
    /// </summary>
    static string Shut(double x, double y, double w = 22, double width = 7.5) => Line($"M{x - w / 2} {y + 3}q{w / 2} {-w * .72} {w} 0", Ink, width);

    /// <summary>
    /// The sign of side says which eye this is: negative for the left one, nearer the viewer,
    /// positive for the right one. It is also a factor that mirrors lashes and corners outwards, so
    /// it should be -1 or 1.
    /// </summary>
    public static string Eye(Look look, double x, Mood mood, int side)
    {
        // The far eye is narrowed to suit the turned head, in width but not in height: the default
        // radius of 11 becomes 10.12. The outlines of "lidded" and "almond" do not use this
        // factor.
        double y = look.Face.Y,
            far = side > 0 ? .92 : 1;
        string skin = look.Skin;
        bool happy = mood == Mood.Happy;
        // Wick never closes his eyes: he looks aside instead.
        if (mood == Mood.Blink && look.Face.Eyes != "wide")
            return Line($"M{x - 11} {y + 3}q11 7 22 0", Ink, 6.5) + When(look.Face.Eyes is "lidded" or "almond", Line($"M{x + side * 11} {y + 4}l{side * 8} 2", Ink, 5));
        // Blink has already returned for every kind but "wide", so the other cases need not handle
        // it. Moods that a case does not name get its ordinary open eye.
        switch (look.Face.Eyes)
        {
            case "bead":
                return happy ? Shut(x, y, 19, 7) : Ellipse(x, y, 8 * far, 9.5, Ink) + Circle(x + 2.6, y - 3.4, 3, White);
            case "wide":
            { // the whites show: eager by nature
                // Looking aside is a shift of the pupil: a blink moves it 4 to the left, where it
                // otherwise rests 2.5 or 3 to the right.
                double aside = mood switch { Mood.Blink => -4, Mood.Worried => 3, _ => 2.5 };
                // Joy widens the pupil and worry shrinks it. The limit is the white around it: 2.5
                // aside plus 12.5 reaches 15, within the near eye's 16, and on the far eye (14.72)
                // still within the outer edge of the outline at 16.92.
                double pupil = mood switch { Mood.Happy => 12.5, Mood.Worried => 7, _ => 11 };
                return Ellipse(x, y, 16 * far, 18.5, Cream0, $"stroke='{Ink}' stroke-width='4.4'")
                    + Circle(x + aside, y + 1, pupil, Ink)
                    + Circle(x + aside + pupil * .35, y - pupil * .4, pupil * .38, White)
                    + When(happy, Circle(x + aside - pupil * .4, y + pupil * .45, pupil * .24, White));
            }
            case "lidded":
            { // half closed, long lashes: she has seen it coming
                if (happy)
                    return Shut(x, y + 2, 27, 7) + Line($"M{x + side * 13} {y + 4}l{side * 9} {-5}", Ink, 5);
                // Offset of the lid's lower edge from y; a smaller number opens the eye. The lid
                // starts at y - 24 and is 24 + lid high, so at -2 it is 22 high and ends at y - 2,
                // and at -9 it is 15 high and ends at y - 9.
                double lid = mood == Mood.Worried ? -9 : -2;
                var eye =
                    $"M{x - 18} {y + 2}C{x - 12} {y - 18} {x + 12} {y - 18} {x + 18} {y + 2}C{x + 11} {y + 15} {x - 11} {y + 15} {x - 18} {y + 2}z";
                // The lid comes last inside the clip so that it covers iris and highlight, and the
                // clip keeps its square corners within the eye. The lashes stay outside the clip
                // because they reach beyond the outline.
                return Shape(eye, Cream0)
                    + Clipped(eye,
                        Circle(x + 3, y + 2, 11, Ink) + Circle(x + 7, y - 1, 3.4, White) + Rect(x - 22, y - 24, 44, 24 + lid, 0, Darker(skin, .14)))
                    + Line($"M{x - 18} {y + lid + 2}Q{x} {y + lid - 5} {x + 18} {y + lid + 2}", Ink, 6)
                    + Line($"M{x + side * 18} {y + lid + 2}l{side * 8} -6", Ink, 5);
            }
            case "iris": // leaf-green rings
                return happy
                    ? Shut(x, y, 25)
                    : Ellipse(x, y, 13.5 * far, 17, Ink)
                        + Ellipse(x, y + 4, 9.5 * far, 11, Leaf.Base)
                        + Circle(x + 1, y + 2, 5.5, Ink)
                        + Circle(x + 4.5, y - 7, 4.6, White);
            case "almond":
            { // large, tilted, calm as weather from above
                if (happy)
                    return Line($"M{x - 15} {y - 4}q15 15 30 0M{x + side * 15} {y - 4}l{side * 7} -5", Ink, 6.5);
                // Worry lifts the inner corner by the full 6 but the outer one by a third of it,
                // 2, so the eye tilts as well as opens. The lash line below repeats the same terms
                // and must change with the outline.
                double lid = mood == Mood.Worried ? -6 : 0;
                string eye =
                    $"M{x - side * 18} {y - 4 + lid}Q{x + side * 2} {y - 13 + lid} {x + side * 20} {y + 3 + lid / 3}C{x + side * 16} {y + 20} {x - side * 14} {y + 20} {x - side * 18} {y - 4 + lid}z";
                return Shape(eye, Down("#2A1B54", Iris.Base))
                    + Circle(x + 5, y + 1, 4.4, White)
                    + Circle(x - 4, y + 9, 2.2, White, "opacity='.7'")
                    + Line($"M{x - side * 19} {y - 4 + lid}Q{x + side * 2} {y - 14 + lid} {x + side * 21} {y + 3 + lid / 3}l{side * 7} -2", Ink, 5.5);
            }
            case "stern": // under the brow, level as a shelf
                // The skin-coloured bar hides the top of the eye: the ellipse begins at y - 10.5
                // and the bar ends at y - 5.5, where the dark line marks the lid. Joy adds a cheek
                // line beneath and leaves this eye open.
                return Ellipse(x, y + 2, 10.5 * far, 12.5, Ink)
                    + Circle(x + 3, y - 2, 3.6, White)
                    + Rect(x - 15, y - 14, 30, 8.5, 3, Darker(skin, .06))
                    + Line($"M{x - 13} {y - 5.5}h26", Darker(skin, .5), 5)
                    + When(happy, Line($"M{x - 12} {y + 15}q12 -9 24 0", Darker(skin, .4), 5));
            case "old":
            { // bright, with sixty years of laughing round them
                // The pouch below goes under both eyes, but the creases at the outer corner are
                // drawn for the left eye alone. They are added after the choice of open or shut,
                // so they show in either state.
                string wrinkles =
                    Line($"M{x - 11} {y + 18}q11 6 22 -1", Darker(skin, .28), 3.6)
                    + When(side < 0, Line($"M{x - 19} {y - 2}l-10 -5M{x - 19} {y + 6}l-11 2", Darker(skin, .28), 3.6));
                // The far eye is smaller here even before the general narrowing: its width of 8 is
                // multiplied by .92 as well and ends at 7.36.
                var (width, height) = side < 0 ? (10, 13) : (8, 10);
                return (happy ? Shut(x, y, 23, 7) : Ellipse(x, y, width * far, height, Ink) + Circle(x + 3, y - 5, 3.8, White)) + wrinkles;
            }
            case "wink":
                // The && binds before the ||: the left eye is shut in every mood but Worried, and
                // the right one joins it only when happy. A calm face therefore winks, and a
                // worried one has both eyes open.
                return side < 0 && mood != Mood.Worried || happy
                    ? Shut(x, y, 24) + Line($"M{x - 15} {y + 5}l-7 4", Ink, 4)
                    : Ellipse(x, y, 10 * far, 13, Ink) + Circle(x + 3, y - 5, 4, White) + Line($"M{x - 12} {y - 14}q12 -6 24 2", Darker(skin, .4), 4.5);
            default:
                return happy ? Shut(x, y) : Ellipse(x, y, 11 * far, 15.5, Ink) + Glint(x, y, 11);
        }
    }

    /// <summary>
    /// The brow is drawn around its own origin, then moved and turned as one piece by At, so a new
    /// kind needs coordinates near zero and no knowledge of the face.
    /// </summary>
    public static string Brow(Look look, double x, Mood mood, int side)
    {
        double lift = mood switch { Mood.Happy => 5, Mood.Worried => 3, _ => 0 };
        // Subtracting raises the brow: a "high" one on a happy face sits 37 + 5 = 42 above the eye
        // line, an ordinary calm one 29.
        double y = look.Face.Y - (look.Face.Brow is "high" ? 37 : 29) - lift;
        string colour = Darker(look.Hair, look.HairCut == "leaf" ? .25 : .15);
        // Multiplying by side makes the two brows lean in mirror image. Worry is tested first and
        // so outranks the slight slant of a stern brow, which appears in the Calm mood alone.
        double turn =
            mood == Mood.Worried ? 20 * side
            : look.Face.Brow == "stern" && mood == Mood.Calm ? 4 * side
            : 0;
        string art = look.Face.Brow switch
        {
            "bushy" => Shape("M-19 6C-18 -10 8 -14 20 2C12 6 4 4 -2 6C-8 10 -16 12 -19 6z", colour),
            "stern" => Line("M-17 0H17", colour, 11),
            "thin" or "high" => Line("M-14 4Q0 -9 14 3", colour, 4.6),
            "leaf" => Shape("M-16 4C-10 -8 8 -10 17 3C8 2 -6 3 -16 4z", colour),
            "none" => "",
            _ => Line("M-13 4Q0 -8 14 2", colour, 7),
        };
        // Kind "none" leaves before At, so no empty wrapper ends up in the drawing.
        return art == "" ? "" : At(x, y, 1, art, turn);
    }

    public static string Nose(Look look)
    {
        string skin = look.Skin,
            shade = Darker(skin, .2),
            rose = Mix(skin, Coral.Base, .38);
        double y = look.Face.Y + 20;
        // The "long" and "hook" noses are two nested shapes: the darker one goes down first, and
        // the slightly smaller, lighter one leaves a strip of it showing on the right as shadow.
        // Changing one outline means changing the other.
        return look.Face.Nose switch
        {
            "ball" => Circle(Middle + 6, y + 3, 15, Darker(rose, .12)) + Circle(Middle + 4, y + 1, 13, rose) + Ellipse(Middle, y - 4, 5, 3.5, Lighter(rose, .6)),
            "long" => Shape(
                $"M{Middle - 2} {y - 26}C{Middle + 4} {y - 14} {Middle + 24} {y + 6} {Middle + 20} {y + 14}C{Middle + 14} {y + 22} {Middle - 4} {y + 18} {Middle - 6} {y + 10}C{Middle} {y + 4} {Middle - 4} {y - 10} {Middle - 2} {y - 26}z",
                shade)
                + Shape(
                    $"M{Middle - 2} {y - 24}C{Middle} {y - 10} {Middle + 16} {y + 4} {Middle + 14} {y + 10}C{Middle + 8} {y + 16} {Middle - 4} {y + 14} {Middle - 5} {y + 9}C{Middle} {y + 4} {Middle - 4} {y - 10} {Middle - 2} {y - 24}z",
                    Mix(skin, rose, .5)),
            "hook" => Shape(
                $"M{Middle + 2} {y - 24}C{Middle + 22} {y - 18} {Middle + 34} {y + 2} {Middle + 26} {y + 14}C{Middle + 18} {y + 8} {Middle + 8} {y + 16} {Middle - 4} {y + 10}C{Middle} {y + 2} {Middle - 4} {y - 12} {Middle + 2} {y - 24}z",
                shade)
                + Shape(
                    $"M{Middle + 2} {y - 23}C{Middle + 16} {y - 18} {Middle + 26} {y - 2} {Middle + 22} {y + 7}C{Middle + 14} {y + 4} {Middle + 6} {y + 10} {Middle - 3} {y + 8}C{Middle} {y + 2} {Middle - 4} {y - 12} {Middle + 2} {y - 23}z",
                    Mix(skin, rose, .5)),
            "broad" => Line($"M{Middle - 12} {y + 4}q4 9 12 5q8 5 14 -4", Darker(skin, .38), 5) + Line($"M{Middle + 3} {y - 18}q4 8 2 14", shade, 5),
            "snub" => Line($"M{Middle - 4} {y + 2}q7 7 13 -2", Darker(skin, .34), 5) + Circle(Middle + 3, y - 4, 3, Lighter(skin, .5)),
            "none" => "",
            _ => Shape(
                $"M{Middle + 3} {y - 13}C{Middle + 14} {y - 5} {Middle + 14} {y + 5} {Middle + 2} {y + 4}C{Middle - 4} {y + 3} {Middle - 2} {y - 3} {Middle + 3} {y - 13}z",
                shade),
        };
    }

    /// <summary>
    /// Grave, Fret, Talk, Happy and Worried each return from their own block, and the last switch
    /// serves what remains, such as Calm and Blink. Mouth kinds that a block does not name take its
    /// default arm: a happy "small" mouth becomes the plain open smile.
    /// </summary>
    public static string Mouth(Look look, Mood mood)
    {
        string skin = look.Skin,
            line = Darker(skin, .62),
            deep = Darker(Coral.Deep, .45),
            lips = Mix(Darker(skin, .1), Coral.Base, .62);
        // A long or hooked nose hangs lower, so the mouth makes room by 8. The further shift for
        // broad noses applies to both Grave and Fret, since "or" joins the two moods before && is
        // applied.
        double y = look.Face.Y + (look.Face.Nose is "long" or "hook" ? 46 : 38);
        // Here w is half the width and h the depth of the lower control points, not of the mouth
        // itself. With h = 14 the lower lip comes to about y + 9.6.
        string Open(double w, double h, bool teeth)
        {
            var lipline =
                $"M{Middle + 3 - w} {y - 6}C{Middle - 5} {y - 2} {Middle + 10} {y - 2} {Middle + 3 + w} {y - 7}C{Middle + 1 + w} {y + h} {Middle + 5 - w} {y + h + 2} {Middle + 3 - w} {y - 6}z";
            // Tongue and teeth are larger than what should be seen, and the clip trims them to the
            // lips. With h = 14 the tongue is centred at y + 14 with a half height of 7.7, so just
            // its top, from y + 6.3, rises above the lower lip.
            return Shape(lipline, deep)
                + Clipped(lipline,
                    Ellipse(Middle + 3, y + h, w * .7, h * .55, Coral.Base) + When(teeth, Rect(Middle + 3 - w, y - 9, 2 * w, 9, 3, Cream0)));
        }
        // Turned down, a mouth would touch a broad nose.
        if (mood is Mood.Grave or Mood.Fret && look.Face.Nose == "broad") y += 7;
        if (mood == Mood.Grave)
            return look.Face.Mouth is "lips" or "purse"
                ? Ellipse(Middle + 3, y + 1, 13, 6, lips) + Line($"M{Middle - 9} {y + 1}q12 -2 24 0", Darker(lips, .45), 3.2)
                : Line($"M{Middle - 9} {y + 2}q12 -5 24 0", line, 5.5);
        // One shape for every kind of mouth. Its outline has the fill's own colour, with round
        // joins, which blunts the corners.
        if (mood == Mood.Fret)
            return Shape($"M{Middle - 8} {y + 6}C{Middle - 8} {y - 9} {Middle + 14} {y - 9} {Middle + 14} {y + 6}Q{Middle + 3} {y + 3} {Middle - 8} {y + 6}z", deep,
                $"stroke='{deep}' stroke-width='3' stroke-linejoin='round'");
        if (mood == Mood.Talk)
            return look.Face.Mouth switch
            {
                "flat" or "purse" or "small" => Ellipse(Middle + 3, y, 9, 6.5, deep),
                "loud" => Open(20, 16, true),
                "lips" => Open(14, 9, true) + Line($"M{Middle - 12} {y - 6}C{Middle - 4} {y - 3} {Middle + 10} {y - 3} {Middle + 18} {y - 7}", lips, 5),
                _ => Open(14, 9, look.Face.Mouth == "gap"),
            };
        // For "gap" the dark bar has to follow Open, because it is painted over the row of teeth
        // to part it. It is 4 wide from Middle + 1, which centres it on the mouth at Middle + 3.
        if (mood == Mood.Happy)
            return look.Face.Mouth switch
            {
                "flat" => Line($"M{Middle - 11} {y - 3}q13 11 27 -1", line, 6),
                "purse" => Open(11, 10, false) + Line($"M{Middle - 10} {y - 6}q13 8 26 -1", lips, 5),
                "loud" => Open(25, 22, true),
                "gap" => Open(21, 16, true) + Rect(Middle + 1, y - 5, 4, 8, 1, deep),
                "lips" => Open(20, 14, true) + Line($"M{Middle - 18} {y - 6}C{Middle - 5} {y - 2} {Middle + 10} {y - 2} {Middle + 24} {y - 7}", lips, 6),
                "wry" => Open(19, 13, true) + Line($"M{Middle + 22} {y - 7}l5 -6", line, 5),
                _ => Open(18, 14, false),
            };
        // The default line wavers because "t" mirrors the previous control point: the first half
        // bends up, the second down.
        if (mood == Mood.Worried)
            return look.Face.Mouth switch
            {
                "flat" => Line($"M{Middle - 10} {y + 2}l26 -4", line, 6),
                "purse" or "small" => Ellipse(Middle + 3, y, 6.5, 8, deep) + Line($"M{Middle - 2} {y + 13}q5 3 10 0", Darker(skin, .25), 4),
                "loud" => Ellipse(Middle + 3, y + 4, 15, 17, deep) + Ellipse(Middle + 3, y + 13, 9, 7, Coral.Base),
                "gap" => Rect(Middle - 16, y - 8, 38, 16, 7, Cream0, $"stroke='{deep}' stroke-width='5'")
                    + Line($"M{Middle - 5} {y - 8}v16M{Middle + 11} {y - 8}v16M{Middle - 16} {y}h38", deep, 2.6),
                "lips" => Line($"M{Middle - 12} {y + 4}q13 -12 28 -1", lips, 8) + Line($"M{Middle - 10} {y + 3}q13 -9 24 0", line, 3.4),
                _ => Line($"M{Middle - 13} {y + 3}q7 -11 14 -3t15 -3", line, 5.6),
            };
        return look.Face.Mouth switch
        {
            "flat" => Line($"M{Middle - 12} {y - 1}q14 4 29 -1", line, 6),
            "purse" => Shape($"M{Middle - 8} {y}Q{Middle - 2} {y - 7} {Middle + 3} {y - 3}Q{Middle + 8} {y - 7} {Middle + 14} {y}Q{Middle + 3} {y + 10} {Middle - 8} {y}z", lips)
                + Line($"M{Middle - 6} {y}q9 3 18 0", Darker(lips, .4), 3),
            "loud" => Line($"M{Middle - 16} {y - 5}Q{Middle + 2} {y + 10} {Middle + 22} {y - 7}", line, 6)
                + Line($"M{Middle - 19} {y - 9}l-2 8M{Middle + 24} {y - 11}l3 7", Darker(skin, .28), 4),
            "gap" => Rect(Middle - 4, y + 2, 7.5, 7, 2, Cream0, $"stroke='{line}' stroke-width='2.6'")
                + Rect(Middle + 5, y + 2, 7.5, 7, 2, Cream0, $"stroke='{line}' stroke-width='2.6'")
                + Line($"M{Middle - 14} {y - 3}q17 11 35 -1", line, 5.5),
            "lips" => Shape(
                $"M{Middle - 13} {y - 1}Q{Middle - 4} {y - 8} {Middle + 3} {y - 4}Q{Middle + 10} {y - 8} {Middle + 19} {y - 3}Q{Middle + 4} {y + 13} {Middle - 13} {y - 1}z",
                lips
            ) + Line($"M{Middle - 11} {y - 1}q14 5 28 -2", Darker(lips, .45), 3.4),
            "wry" => Line($"M{Middle - 14} {y}q20 9 34 -7", line, 6) + Line($"M{Middle + 23} {y - 12}q5 4 3 9", Darker(skin, .3), 4),
            "small" => Line($"M{Middle - 5} {y - 1}q8 6 15 0", line, 5),
            _ => Line($"M{Middle - 9} {y}q11 9 23 -1", line, 5.5),
        };
    }

    /// <summary>
    /// Needs no look, since its place is fixed near x = 21 and y = -275. Unlike the mouth under a
    /// moustache, it gives a shape in every mood.
    /// </summary>
    public static string MouthInBeard(Mood mood)
    {
        var deep = Darker(Coral.Deep, .4);
        return mood switch
        {
            Mood.Happy => Shape("M0 -284C12 -280 30 -280 42 -285C38 -262 6 -260 0 -284z", deep)
                + Shape("M10 -270C18 -276 26 -276 33 -271C26 -265 16 -265 10 -270z", Coral.Base),
            Mood.Talk => Shape("M4 -286C14 -281 28 -281 38 -286C37 -264 6 -264 4 -286z", deep),
            Mood.Worried => Line("M10 -274q11 -10 22 -1", deep, 6),
            Mood.Grave => Line("M10 -276q11 -4 22 0", deep, 6),
            Mood.Fret => Ellipse(21, -275, 10, 7, deep),
            _ => Shape("M8 -284q14 6 26 -1q-3 13 -14 13q-10 0 -12 -12z", deep),
        };
    }

    /// <summary>
    /// Moods without an arm, Calm and Blink among them, give an empty string, so the moustache then
    /// stands without a mouth.
    /// </summary>
    public static string MouthUnderMoustache(Mood mood)
    {
        var deep = Darker(Coral.Deep, .4);
        return mood switch
        {
            Mood.Happy => Shape("M4 -286C14 -280 30 -280 40 -287C38 -262 8 -260 4 -286z", deep) + Ellipse(22, -271, 9, 5, Coral.Base),
            Mood.Talk => Ellipse(22, -273, 10, 7, deep),
            Mood.Worried or Mood.Fret => Ellipse(22, -270, 7, 8, deep),
            _ => "",
        };
    }

    /// <summary>
    /// The two tests are independent, and a look with both features gets both shapes. The one for a
    /// beard takes a lighter tone of the hair, the other keeps its own colour whatever the hair is.
    /// </summary>
    public static void Moustache(Look look, Layer layer)
    {
        if (look.Has("beard"))
            layer.Art += Shape("M-24 -296C-6 -318 14 -310 20 -306C28 -312 48 -318 66 -296C50 -282 30 -286 20 -292C10 -285 -8 -282 -24 -296z", Lighter(look.Hair));
        if (look.Has("tache")) // grand, white with flour
            layer.Add(
                "M20 -312C4 -330 -34 -324 -62 -294C-40 -300 -30 -270 -2 -276C8 -278 16 -286 21 -292C27 -286 36 -278 48 -277C74 -274 82 -300 104 -296C80 -326 40 -330 20 -312z",
                "#FBF4E6", Line("M14 -304C0 -312 -20 -306 -34 -296M30 -304C46 -312 62 -306 76 -298", Cream3, 4, "opacity='.8'"), -5, -5);
    }

    public static void OnTheFace(Look look, Layer layer)
    {
        double gap = look.Face.Gap, y = look.Face.Y;
        if (look.Has("mole"))
            layer.Art += Circle(Middle + 34, y + 40, 4, Darker(look.Skin, .55));
        if (look.Has("goatee"))
            layer.Add("M2 -262C10 -272 32 -272 38 -264C40 -244 26 -222 14 -216C10 -230 2 -244 2 -262z", look.Hair, "", -4, -4);
        // The bridge is fixed from Middle - 5 to Middle + 10 and does not stretch with the gap. It
        // meets both rims at a gap of about 31: the left lens then ends at Middle - 5 and the
        // right one begins at Middle + 10.
        if (look.Has("glasses"))
            layer.Art += Styled($"fill='{Sky.Light}' fill-opacity='.28' stroke='{DarkBrass}' stroke-width='6'",
                    $"<circle cx='{Middle - gap + 1}' cy='{y + 1}' r='25'/><circle cx='{Middle + gap + 2}' cy='{y + 1}' r='23'/>")
                + Line($"M{Middle - 5} {y - 1}q8 -6 15 0M{Middle - gap - 24} {y - 1}L-80 {y - 7}", DarkBrass, 6)
                + Line($"M{Middle - gap - 11} {y - 11}l8 -7M{Middle + gap - 9} {y - 10}l8 -7", White, 4, "opacity='.9'");
        // The bridge here follows the gap. It starts at the left lens's edge, Middle - gap + 21,
        // and ends at the right one's, Middle + gap - 18, hence 2 * gap - 39: a gap of 30 gives
        // 21. The lenses hang from a flat edge at y + 17, below the middle of the eyes.
        if (look.Has("halfmoons"))
            layer.Art += Each([Middle - gap + 1, Middle + gap + 2], x =>
                    Shape($"M{x - 20} {y + 17}H{x + 20}A20 17 0 0 1 {x - 20} {y + 17}z", Sky.Light, $"fill-opacity='.4' stroke='{DarkBrass}' stroke-width='5.5' stroke-linejoin='round'"))
                + Line($"M{Middle - gap + 21} {y + 18}q9 -7 {2 * gap - 39} 0M{Middle - gap - 19} {y + 17}L-84 {y + 2}", DarkBrass, 5.5);
    }
}
