/*
 * Builds a character's head from a Look, and its expression from a Mood, as Layers that lie on one
 * another in the order Skull, Eyes, Mouth, Front. Eyes and Mouth leave their outline empty, as
 * they lie within the face, so a change of mood does not touch the contour. The hair cut "teapot"
 * leaves this path in all four methods and goes to Teapot instead.
 */
namespace Art;

/// <summary>The head in four layers, so that moods change only eyes and mouth.</summary>
static class Head
{
    public static Layer Skull(Look look)
    {
        if (look.HairCut == "teapot")
            return Teapot.Pot(look);
        // Works from back to front: hair behind, ear, skull, complexion, beard. The skull has to
        // follow hair and ear to cover their inner edges.
        string skin = look.Skin, skull = SkullShape(look.Skull), hair = Hair.Cut(look.HairCut).behind;
        var layer = new Layer();
        if (hair != "")
        {
            layer.Outline += Outlined(hair);
            layer.Art += Shaded(hair, Darker(look.Hair, .12), -8, -4, .2);
        }
        // The left muff, 52 in radius round -104,-334, sits where the ear would be. Ringlets leave
        // the ear out too.
        if (!look.Has("muffs") && look.HairCut != "ringlets")
        {
            bool big = look.Has("bigears");
            layer.Add(big ? "M-82 -354C-112 -376 -130 -340 -112 -316C-102 -304 -84 -310 -80 -320z" : "M-86 -346C-104 -360 -112 -334 -100 -320C-94 -312 -84 -316 -82 -324z", skin,
                Shape(big ? "M-92 -350C-110 -352 -112 -326 -94 -322z" : "M-94 -342C-102 -344 -102 -328 -92 -326z", Darker(skin, .2)), -3, -3);
        }
        // Written out instead of calling Add, which fixes the last shading value at .2; the skull
        // takes .15 and the beard .18.
        layer.Outline += Outlined(skull);
        layer.Art += Shaded(skull, skin, -11, -6, .15) + Complexion(look);
        if (look.Has("beard"))
        {
            const string beard = "M-84 -340C-74 -322 -50 -314 -34 -304C-10 -312 40 -314 56 -304C72 -310 84 -324 90 -340C100 -266 60 -226 6 -226C-50 -226 -94 -268 -84 -340z";
            layer.Outline += Outlined(beard);
            layer.Art += Shaded(beard, look.Hair, -8, -6, .18);
        }
        return layer;
    }

    static string Complexion(Look look)
    {
        var (skin, face) = (look.Skin, look.Face);
        string rose = Mix(skin, Coral.Base, .42), art = "";
        // The left cheek lies 24 beyond the gap and is wider than the right one at 14, as on a
        // face turned a little to the right: a gap of 30 puts them 54 and 44 from the middle.
        if (!look.Has("pale"))
            art += Ellipse(Faces.Middle - face.Gap - 24, face.Y + 26, 16, 10, rose) + Ellipse(Faces.Middle + face.Gap + 14, face.Y + 26, 11, 9, rose);
        if (look.Has("freckle"))
            art += Each([(-62, 17), (-50, 21), (-57, 29), (46, 17), (56, 21), (50, 29)], at => Circle(Faces.Middle + at.Item1, face.Y + at.Item2, 2.6, Darker(skin, .35)));
        if (look.Has("stubble"))
            art += Shape("M-78 -322C-60 -306 -30 -316 -16 -316C4 -326 40 -326 56 -316C70 -312 78 -316 82 -326C78 -290 50 -246 10 -246C-30 -246 -70 -290 -78 -322z",
                Mix(skin, look.Hair, .4), "opacity='.55'");
        return art;
    }

    public static Layer Eyes(Look look, Mood mood)
    {
        if (look.HairCut == "teapot")
            return new("", Teapot.Eyes(mood));
        double gap = look.Face.Gap;
        // The last argument is the side, -1 for left and 1 for right. Under a low hat the worry
        // drop moves by 16,46, which brings its tip from -402 to -356, below the beanie's brim.
        return new("",
            Faces.Eye(look, Faces.Middle - gap + 1, mood, -1) + Faces.Eye(look, Faces.Middle + gap + 1, mood, 1)
            + Faces.Brow(look, Faces.Middle - gap, mood, -1) + Faces.Brow(look, Faces.Middle + gap + 3, mood, 1)
            + (mood != Mood.Worried ? "" : LowHats.Any(look.Has) ? At(16, 46, 1, Worry) : Worry));
    }

    /// <summary>Hats that come down to the brows. A drop of sweat then shows beside the eye.</summary>
    static readonly string[] LowHats = ["loaf", "pie", "cap", "beanie", "rainhat", "lid"];

    static string Worry =>
        Shape("M66 -402C74 -390 78 -384 76 -376C72 -366 58 -368 57 -378C57 -386 62 -392 66 -402z", Sky.Light, $"stroke='{Sky.Deep}' stroke-width='3'") + Circle(64, -377, 2.6, White);

    /// <summary>
    /// The first match wins, so a look with both beard and tache gets the mouth for the beard.
    /// </summary>
    public static Layer Mouth(Look look, Mood mood) => new("", look switch
    {
        { HairCut: "teapot" } => Teapot.Mouth(mood),
        _ when look.Has("beard") => Faces.MouthInBeard(mood),
        _ when look.Has("tache") => Faces.MouthUnderMoustache(mood),
        _ => Faces.Mouth(look, mood),
    });

    /// <summary>All that lies over eyes and mouth: moustache, nose, glasses, the hair in front, the hat.</summary>
    public static Layer Front(Look look)
    {
        if (look.HairCut == "teapot")
            return Teapot.Lid(look);
        // The order decides what covers what: glasses over the nose, the fringe over both, the hat
        // over the hair. Helpers that are given the layer write to it themselves.
        var layer = new Layer();
        Faces.Moustache(look, layer);
        layer.Art += Faces.Nose(look);
        Faces.OnTheFace(look, layer);
        var fringe = Hair.Cut(look.HairCut).front;
        if (fringe != "")
        {
            layer.Outline += Outlined(fringe);
            layer.Art += Shaded(fringe, look.Hair, -8, -6, .2) + Hair.Shine(look);
        }
        Headwear.Wear(look, layer);
        return layer;
    }

    /// <summary>
    /// Tops stay between -438 and -460 and chin points between -264 and -246, because hats, beard
    /// and stubble are drawn at fixed places. A name that is not listed, or null, gets the last
    /// shape.
    /// </summary>
    static string SkullShape(string shape) =>
        shape switch
        {
            "square" => "M-84 -352C-88 -420 -44 -444 2 -444C50 -444 92 -418 88 -352C86 -300 74 -262 2 -262C-70 -262 -82 -300 -84 -352z",
            "block" => "M-88 -364C-90 -426 -54 -446 2 -446C58 -446 94 -426 92 -364L92 -306C90 -264 64 -254 4 -254C-56 -254 -86 -264 -88 -306z",
            "oval" => "M-78 -354C-80 -416 -40 -444 2 -444C46 -444 84 -416 82 -354C80 -302 50 -262 4 -262C-44 -262 -76 -302 -78 -354z",
            "long" => "M-82 -362C-86 -422 -42 -448 2 -448C48 -448 90 -422 86 -362C86 -296 62 -246 8 -246C-46 -246 -80 -296 -82 -362z",
            "pear" =>
                "M-84 -366C-86 -424 -44 -446 2 -446C50 -446 90 -424 88 -366C90 -346 112 -330 108 -302C102 -262 56 -252 4 -252C-50 -252 -98 -262 -104 -302C-106 -330 -84 -346 -84 -366z",
            "heart" => "M-90 -354C-94 -418 -46 -446 2 -446C52 -446 98 -418 94 -354C92 -300 56 -254 8 -254C-40 -254 -88 -300 -90 -354z",
            "egg" => "M-90 -372C-92 -432 -46 -460 2 -460C54 -460 98 -432 94 -372C92 -306 58 -252 8 -252C-42 -252 -88 -306 -90 -372z",
            "apple" => "M-94 -344C-98 -404 -50 -438 2 -438C56 -438 102 -404 98 -344C98 -286 54 -258 4 -262C-48 -258 -92 -286 -94 -344z",
            _ => "M-88 -348C-90 -412 -46 -442 2 -442C52 -442 94 -412 92 -348C90 -296 56 -264 2 -264C-52 -264 -86 -296 -88 -348z",
        };
}
