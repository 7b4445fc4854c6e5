/*
 * Holds the people as plain data, which the drawing code reads: Clothes.Torso, for one, picks its
 * shapes by Top, its colours by TopColour and Trousers, its width by Build, and its extras by
 * words in Wears. Costumes and Echoes are copies made with "with", so a change to a person's entry
 * also reaches the copies, except in the properties they replace. Static fields are set from top
 * to bottom, so the people must stand above All, Costumes and Echoes, which read them while the
 * class is being set up.
 */
namespace Art;

/// <summary>
/// The crew, by number, and their guests. A newcomer is one entry: clothes, a face, and one big shape on the head that nobody else has.
/// Nobody shares both eyes and nose; two neighbours in a room never share the main colour.
/// </summary>
static class Cast
{
    /// <summary>
    /// Base of the sunday, regatta and jam costumes and of echo-1. A copy replaces Wears as a whole
    /// and doesn't add to it: the jam costume's "lid band jam" keeps the band only because it is
    /// named again, and so drops the kerchief.
    /// </summary>
    public static readonly Look Pim = new("pim")
    {
        Skin = "#A9683F", Hair = "#3A2230", HairCut = "curly", Face = new("dot", "snub", "soft", "smile"),
        Top = "apron", TopColour = "#E9634C", Trousers = "#4E4A78", Boots = "#7A4330", Wears = "kerchief band", Tool = "ladle", Build = .98, Height = .9,
    };

    /// <summary>
    /// Trousers matters above the waist too, because a "coat" hangs open and Clothes paints the gap
    /// in a lighter shade of it. The sunday costume's yellow trousers therefore also give a yellow
    /// strip down the front.
    /// </summary>
    public static readonly Look Odile = new("odile")
    {
        Skin = "#F2C6A0", Skull = "long", Hair = "#D9D6E4", HairCut = "bun", Face = new("bead", "long", "high", "wry", 32, -340),
        Top = "coat", TopColour = "#E3A336", Trousers = "#5A4A86", Boots = "#6B3F3A", Wears = "glasses pencil", Tool = "mug", Build = 1.04,
    };

    /// <summary>
    /// The widest build here: half the shoulder is 50 * 2.05 = 102.5 and half the hip 54 * 2.05 =
    /// 110.7. Shapes of the "smock" that must span him have to scale with Build.
    /// </summary>
    public static readonly Look Gus = new("gus")
    {
        Skin = "#E9B68E", Skull = "pear", Hair = "#8A5A3C", Face = new("bead", "ball", "bushy", "smile", 27, -346),
        Top = "smock", TopColour = "#7F9CC4", Trousers = "#5D5378", Wears = "loaf tache rolled", Tool = "pin", Build = 2.05, Height = .93,
    };

    /// <summary>
    /// With "dungarees", Clothes paints the bib and braces in Trousers, and TopColour is the shirt
    /// beneath them.
    /// </summary>
    public static readonly Look Bram = new("bram")
    {
        Skin = "#F0B48C", Skull = "square", Hair = "#D9683A", Face = new("dot", "ball", "bushy", "smile", 29),
        Top = "dungarees", TopColour = "#EFE2C6", Trousers = "#3A7B86", Wears = "beard beanie rolled", Tool = "spanner", Build = 1.3, Height = 1.06,
    };

    /// <summary>
    /// Sets no Face, Wears or Tool, so these stay as a new Look has them. Skin, Hair and TopColour
    /// repeat one colour, and Sleeves and Trousers another; change them together to keep the body
    /// of one metal.
    /// </summary>
    public static readonly Look Tock = new("tock")
    {
        Skin = "#5FB7C4", Hair = "#5FB7C4", HairCut = "teapot",
        Top = "bot", TopColour = "#5FB7C4", Sleeves = "#8C86A8", Trousers = "#8C86A8", Boots = "#5B4A70", Build = 1.02, Height = .92,
    };

    /// <summary>
    /// The regatta costume must name "freckle" again beside its sash, or the copy would lose it.
    /// </summary>
    public static readonly Look Fern = new("fern")
    {
        Skin = "#B9DB8E", Skull = "heart", Hair = "#4E9E4A", HairCut = "leaf", Face = new("iris", "snub", "leaf", "small", 33, -342),
        Top = "dungarees", TopColour = "#F6D27A", Trousers = "#4F78B8", Boots = "#F0AE48", Wears = "freckle", Tool = "can", Build = .86, Height = .95,
    };

    /// <summary>
    /// A "raincoat" is drawn closed, so Trousers doesn't show in the torso.
    /// </summary>
    public static readonly Look Wick = new("wick")
    {
        Skin = "#F5CFAE", Hair = "#8A4B2E", Face = new("wide", "button", "soft", "gap", 31, -334),
        Top = "raincoat", TopColour = "#FFC640", Trousers = "#5A6AA8", Boots = "#D2533C", Wears = "rainhat freckle band bigears", Tool = "lantern", Build = .94, Height = .82,
    };

    /// <summary>
    /// The word "scarf" makes Clothes lay a scarf over whatever Top draws. The jam costume repeats
    /// it, and there the scarf lies over the apron.
    /// </summary>
    public static readonly Look Isko = new("isko")
    {
        Skin = "#BFB2EC", Skull = "egg", Hair = "#F4EEFF", HairCut = "swoop", Face = new("almond", "none", "none", "small", 34, -346),
        Top = "labcoat", TopColour = "#E4F3E9", Trousers = "#3F9C8C", Boots = "#5B4A70", Wears = "feelers scarf", Tool = "bag", Build = .9, Height = 1.08,
    };

    /// <summary>
    /// The shirt under a "jacket" has fixed cream and coral stripes, so TopColour changes only the
    /// jacket itself.
    /// </summary>
    public static readonly Look Zuri = new("zuri")
    {
        Skin = "#7A4630", Skull = "oval", Hair = "#2C2140", HairCut = "tall", Face = new("lidded", "broad", "thin", "lips", 32),
        Top = "jacket", TopColour = "#6B58B8", Trousers = "#3D4A7A", Boots = "#E07A4E", Wears = "mole", Tool = "chart", Build = .92, Height = 1.03,
    };

    /// <summary>
    /// The word "crank" is what makes Clothes.Back return a piece; the jam costume keeps it in its
    /// list for that reason.
    /// </summary>
    public static readonly Look Hollis = new("hollis")
    {
        Skin = "#C98D62", Skull = "block", Hair = "#B9B4C6", HairCut = "crop", Face = new("stern", "broad", "stern", "flat", 34, -344),
        Top = "jumper", TopColour = "#4E8574", Trousers = "#4A4668", Wears = "muffs crank pale", Tool = "oilcan", Build = 1.4, Height = 1.02,
    };

    /// <summary>
    /// "shawl" works in two places: Torso draws a long skirt in TopColour, and Over draws the quilt
    /// in colours of its own. Another Top would lose both.
    /// </summary>
    public static readonly Look Nan = new("nan")
    {
        Skin = "#9C6142", Skull = "apple", Hair = "#FBF7F0", HairCut = "parted", Face = new("old", "hook", "thin", "loud", 31, -336),
        Top = "shawl", TopColour = "#7A4A86", Sleeves = "#B56A9A", Trousers = "#5A4A70", Boots = "#8C4A32", Wears = "keys", Tool = "stick", Build = 1.06, Height = .74,
    };

    /// <summary>
    /// Only the hair cut is set, since Cat draws her from its own shapes and colours and takes no
    /// Look.
    /// </summary>
    public static readonly Look Smudge = new("smudge") { HairCut = "cat" };

    /// <summary>
    /// Hair, HairCut and Build aren't set here and stay as a new Look has them.
    /// </summary>
    public static readonly Look Hob = new("hob")
    {
        Skin = "#D79E6C", Skull = "long", Face = new("wink", "hook", "bushy", "wry", 31, -344),
        Top = "pockets", TopColour = "#76824E", Trousers = "#5B4A52", Boots = "#7A4330", Wears = "straw stubble goatee", Tool = "bell", Height = 1.12,
    };

    /// <summary>
    /// Base of echo-4, which narrows Build from 1.34 to 1.16 and lowers Height to .9 but keeps the
    /// dress.
    /// </summary>
    public static readonly Look Verbena = new("verbena")
    {
        Skin = "#F3C9AE", Hair = "#C4552E", HairCut = "ringlets", Face = new("bead", "button", "high", "purse", 30, -342),
        Top = "dress", TopColour = "#A8406E", Trousers = "#5A4A70", Wears = "pie halfmoons", Tool = "parcel", Build = 1.34, Height = 1.06,
    };

    /// <summary>Keeper of the And Mend for sixty years: as tidy as Nan isn't.</summary>
    public static readonly Look Ida = new("ida")
    {
        Skin = "#EFC7A4", Skull = "oval", Hair = "#E8E4F0", HairCut = "bun", Face = new("old", "snub", "thin", "wry", 31, -338),
        Top = "dress", TopColour = "#3F6F8C", Trousers = "#5A4A70", Boots = "#3D2E60", Wears = "cap halfmoons", Tool = "mug", Build = .98, Height = .78,
    };

    /// <summary>
    /// Nothing gathers the entries by itself: a newcomer must be added here by hand, below its own
    /// field, or it would be read before it is set. Costumes and Echoes are kept out of this list.
    /// </summary>
    public static readonly Look[] All = [Pim, Odile, Gus, Bram, Tock, Fern, Wick, Isko, Zuri, Hollis, Nan, Smudge, Hob, Verbena, Ida];

    /// <summary>Sunday best and the dress of outings. A costume changes clothes and hat, never face or skeleton.</summary>
    public static readonly (Look who, string name, Look look)[] Costumes =
    [
        (Pim, "sunday", Pim with { Wears = "kerchief sunday band", TopColour = "#8E4F9E", Trousers = "#4A3A70" }),
        (Odile, "sunday", Odile with { TopColour = "#8E2F6E", Trousers = "#F0C75A", Boots = "#4A2A5A", Wears = "glasses pencil tiara", Tool = "opera" }),
        (Gus, "sunday", Gus with { Wears = "loaf sunday tache rolled", TopColour = "#C25A8A" }),
        (Pim, "regatta", Pim with { Wears = "boater band" }),
        (Wick, "regatta", Wick with { Wears = "boater freckle band bigears" }),
        (Bram, "regatta", Bram with { Wears = "beard boater rolled" }),
        (Fern, "regatta", Fern with { Wears = "freckle sash", Tool = "bell" }),
        (Pim, "jam", Pim with { Wears = "lid band jam" }),
        (Gus, "jam", Gus with { Wears = "lid tache rolled jam" }),
        (Odile, "jam", Odile with { Wears = "lid glasses pencil jam" }),
        (Isko, "jam", Isko with { Wears = "lid feelers scarf jam" }),
        (Hollis, "jam", Hollis with { Wears = "lid muffs crank pale jam" }),
    ];

    /// <summary>The Echoes of those who worked here: five outlines, so that thirty of them make a crowd.</summary>
    public static readonly Look[] Echoes =
    [
        Pim with { Id = "echo-1", Wears = "beanie", Tool = "" },
        Bram with { Id = "echo-2", Wears = "beard beanie", Tool = "", Height = .98 },
        Odile with { Id = "echo-3", Wears = "pencil", Tool = "", Height = .94 },
        Verbena with { Id = "echo-4", Wears = "beanie", Tool = "", Height = .9, Build = 1.16 },
        Wick with { Id = "echo-5", Wears = "rainhat bigears", Tool = "", Height = .84 },
    ];
}
