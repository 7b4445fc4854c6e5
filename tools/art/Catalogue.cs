/*
 * Draws the art of the game and writes it below the content folder, mostly as SVG files. Write
 * calls one step after another, some in this class and some in classes of their own, and hands
 * each its folder. The steps here build their paths from the names in the drawing tables, and the
 * figure files refer to the crew's paths, so a renamed folder or skin has to change in both
 * places. The one state they share is SvgFile.Tint, which Echoes sets and clears again.
 */
namespace Art;

/// <summary>Writes every picture to its place. The index for people is content/art/README.md.</summary>
static class Catalogue
{
    public static void Write(string content)
    {
        // Most pictures go into art, but the palette, the figures and what AdArt writes start from
        // the content folder itself.
        var folder = Path.Combine(content, "art");
        Interface(Path.Combine(folder, "ui"));
        File.WriteAllText(Path.Combine(content, "palette.colours"), string.Join('\n', Names()) + '\n');
        Icons(Path.Combine(folder, "icons"));
        Parcels(Path.Combine(folder, "parcels"));
        Crew(Path.Combine(folder, "crew"));
        Pets.Write(Path.Combine(folder, "pets"));
        FittingRoom.Write(Path.Combine(folder, "costumes"));
        Figures(Path.Combine(content, "figures"));
        RoomLayers(Path.Combine(folder, "rooms"));
        StartScreens.Write(Path.Combine(folder, "startup"));
        StoreArt.Write(Path.Combine(folder, "store"));
        OfferArt.Write(Path.Combine(folder, "offers"));
        WorldThings.Write(Path.Combine(folder, "world"));
        ShipAndSky(Path.Combine(folder, "ship"));
        StoryArt.Write(Path.Combine(folder, "stories"));
        TappingGames.Write(Path.Combine(folder, "tapping"));
        Voyage.Write(Path.Combine(folder, "voyage"));
        Visitors.Write(Path.Combine(folder, "visitors"));
        AdArt.Write(content);
        Harbour.Write(Path.Combine(folder, "harbour"));
        // Shares its folder with ShipAndSky, so the names of the two must not meet.
        Deck.Write(Path.Combine(folder, "ship"));
        new Regatta().Write(folder);
        new JamSeason().Write(folder);
        // The border is added on both sides, hence twice, to the width and to the height.
        foreach (var (name, height, art) in Art.Pictures.All)
            SvgFile.Write(Path.Combine(folder, "pictures", name), (Art.Pictures.Width + 2 * Art.Pictures.Border, height + 2 * Art.Pictures.Border), (0, 0), Art.Pictures.Framed(height, art));
    }

    static void Interface(string folder)
    {
        foreach (var (family, colours) in Keys.Families)
            foreach (var state in Keys.States)
            {
                SvgFile.Write($"{folder}/key-{family}-{state}", (128, 112), (0, 0), Keys.Draw(128, 112, colours, state, 26, 10), "data-border='34 50 34 46'");
                SvgFile.Write($"{folder}/key-small-{family}-{state}", (72, 64), (0, 0), Keys.Draw(72, 64, colours, state, 16, 7), "data-border='24 30 24 28'");
            }
        for (int rank = 0; rank < Ranks.All.Length; rank++)
        {
            // The index, not the name, chooses the drawing, while the name makes the path. A rank
            // gets three files: its frame, the same frame locked, and its ground.
            SvgFile.Write($"{folder}/rank-{Ranks.All[rank].name}", (300, 410), (0, 0), Ranks.Frame(rank, false));
            SvgFile.Write($"{folder}/rank-{Ranks.All[rank].name}-locked", (300, 410), (0, 0), Ranks.Frame(rank, true));
            SvgFile.Write($"{folder}/rank-{Ranks.All[rank].name}-ground", (302, 209), (0, 0), Ranks.Ground(rank));
        }
        foreach (var sprite in Controls.All)
            SvgFile.Write($"{folder}/{sprite.Name}", (sprite.Width, sprite.Height), (0, 0), sprite.Art, sprite.Border == "" ? "" : $"data-border='{sprite.Border}'");
    }

    static void Parcels(string folder)
    {
        foreach (var name in Art.Parcels.All)
        {
            // The origin lies in the middle of the width and 30 above the lower edge, alike for
            // both states, so a crate keeps its place when it opens.
            SvgFile.Write($"{folder}/crate-{name}-closed", (360, 320), (180, 290), Art.Parcels.Draw(name));
            SvgFile.Write($"{folder}/crate-{name}-open", (360, 320), (180, 290), Art.Parcels.Draw(name, open: true));
        }
    }

    static void Icons(string folder)
    {
        foreach (var name in Art.Icons.Interface.Keys.Concat(Art.Icons.Things.Keys))
        {
            SvgFile.Write($"{folder}/icon-{name}", (112, 112), (56, 56), Art.Icons.Draw(name));
            SvgFile.Write($"{folder}/icon-{name}-large", (256, 256), (128, 128), At(0, 0, 224 / 96.0, Art.Icons.Draw(name, .62)));
        }
    }

    static void Crew(string folder)
    {
        foreach (var look in Cast.All)
        {
            Pieces($"{folder}/{look.Id}/default", look);
            // A cat is put together from Cat.Pieces and gets no fingers.
            if (look.HairCut != "cat")
                SvgFile.WriteTight($"{folder}/{look.Id}/fingers", Limbs.Fingers(look));
            Pictures($"{folder}/{look.Id}", look, bySofa.Contains(look));
        }
        foreach (var (name, x, y, layer) in Goose.Pieces())
            Piece($"{folder}/goose/default/{name}", layer, x, y);
        // Clears its tint before returning, so the costumes below are drawn untinted.
        Echoes(folder);
        foreach (var (who, name, look) in Cast.Costumes)
        {
            Pieces($"{folder}/{who.Id}/{name}", look);
            // In any costume but "sunday" the figure counts as waiting by the sofa and loses its
            // tool in the world picture. In "sunday" that holds just for those in bySofa, and who
            // is asked because the list holds the looks from Cast, not the costumed ones.
            Pictures($"{folder}/{who.Id}-{name}", look, name != "sunday" || bySofa.Contains(who));
        }
    }

    /// <summary>Writes small Echoes for the rooms, whole, as there are up to thirty, and pieces of them for stories.</summary>
    static void Echoes(string folder)
    {
        // Applies to whatever is written until it is set back to null at the end, pieces and whole
        // figures alike.
        SvgFile.Tint = InLight;
        for (int i = 0; i < Cast.Echoes.Length; i++)
        {
            // Pose and mood vary with the index so that neighbours differ: even ones work and odd
            // ones hold when idle, and every third is happy. So 0 works calmly, 1 holds happily, 2
            // works calmly and 3 holds calmly.
            var look = Cast.Echoes[i];
            Pieces($"{folder}/{look.Id}/default", look);
            foreach (var (name, pose) in new[] { ("idle", i % 2 == 0 ? Pose.Work : Pose.Hold), ("walk", Pose.Walk) })
                SvgFile.Write($"{folder}/{look.Id}-{name}", (120, 180), (60, 172),
                    Ellipse(0, 0, 36, 9, Glow(Lagoon.Light, 1)) + Styled("opacity='.78'", At(0, 0, .32, Person.Draw(look, pose with { Mood = i % 3 == 1 ? Mood.Happy : Mood.Calm }))));
        }
        SvgFile.Tint = null;
    }

    /// <summary>Each character's own figure: its measures and its skins. Bones, pieces and clips are shared.</summary>
    static void Figures(string folder)
    {
        Directory.CreateDirectory(folder);
        // Cats are left out, since they are not made of the pieces of a person on which these
        // files build.
        foreach (var look in Cast.All.Concat(Cast.Echoes).Where(look => look.HairCut != "cat"))
        {
            // Each costume becomes a skin next to "default". The skin's path must match the folder
            // into which Crew writes the pieces of that costume.
            var costumes = Cast.Costumes.Where(costume => costume.who == look).Select(costume => costume.name);
            // Only the x grows with the build, so a broad figure gets wider but not taller. An x
            // of 30 at a build of 1.5 becomes 45.
            string Bone(string name, double x, double y) => $"""  <bone name="{name}" pos="{x * look.Build:0.#} {y:0.#}"/>""";
            File.WriteAllLines($"{folder}/{look.Id}.figure.xml",
            [
                """<figure from="figures/person">""",
                $"""  <bone name="root" scale="{look.Height} {look.Height}"/>""",
                Bone("arm-near", -Person.ShoulderWidth, Person.Hips - Person.Shoulders), Bone("arm-far", Person.ShoulderWidth, Person.Hips - Person.Shoulders),
                Bone("leg-near", -Person.HipWidth, -Person.Hips), Bone("leg-far", Person.HipWidth, -Person.Hips),
                .. costumes.Prepend("default").Select(name => $"""  <skin name="{name}" art="art/crew/{look.Id}/{name}"/>"""),
                "</figure>",
            ]);
        }
    }

    static void Pieces(string folder, Look look)
    {
        // A cat's pieces are written where they are drawn, while a person's are moved by their
        // pivot, which has a height alone.
        if (look.HairCut == "cat")
            foreach (var (name, layer) in Cat.Pieces())
                Piece($"{folder}/{name}", layer);
        else
            foreach (var (name, pivot, layer) in Person.Pieces(look))
                Piece($"{folder}/{name}", layer, 0, pivot);
    }

    /// <summary>Writes a piece of a figure, its joint at the origin.</summary>
    static void Piece(string path, Layer layer, double pivotX = 0, double pivotY = 0)
    {
        // Empty art yields no group, and a pivot of zero no transform. Otherwise the art is moved
        // back by the pivot: a pivot at 12, -90 gives translate(-12 90), which brings the joint to
        // the origin. The contour is written first, so the art covers its inner part.
        string Placed(string id, string art) => art == "" ? "" : Group(id, art, pivotX == 0 && pivotY == 0 ? "" : $"transform='translate({-pivotX} {-pivotY})'");
        SvgFile.WriteTight(path, Placed("contour", layer.OutlineInInk) + Placed("art", layer.Art));
    }

    /// <summary>They wait by the sofa, shoulder to shoulder, as all do on an outing: a tool would seem to be in the next one's hand.</summary>
    static readonly Look[] bySofa = [Cast.Pim, Cast.Odile, Cast.Gus, Cast.Bram, Cast.Tock];

    /// <summary>The same figure, cut four ways.</summary>
    static void Pictures(string path, Look look, bool waitsBySofa)
    {
        var pose = Pose.Idle;
        // Portrait and face show the bust, clipped to a rounded box and to a disc. The disc's
        // radius of 43 leaves a margin of 5 in a picture of 96.
        SvgFile.Write(path + "-portrait", (268, 256), (134, 128), Clipped(RoundBox(-134, -128, 268, 256, 22), At(0, 30, .7, Person.Bust(look, pose))));
        SvgFile.Write(path + "-face", (96, 96), (48, 48), Clipped(Disc(43), At(-1, 5, .4, Person.Bust(look, pose))));
        SvgFile.Write(path + "-full", (600, 1000), (300, 985), At(0, 0, 1.5, Person.Draw(look, pose)));
        // The one cut in which the tool is dropped. The origin lies 8 above the lower edge, which
        // leaves room below the figure.
        SvgFile.Write(path + "-world", (200, 340), (100, 332), At(0, 0, .5, Person.Draw(waitsBySofa ? look with { Tool = "" } : look, pose)));
    }

    /// <summary>Each room at each level in four layers, and whole, for the screens that show one.</summary>
    static void RoomLayers(string folder)
    {
        // Inside cuts a layer to the room's 480 by 420 and leaves an empty one empty instead of
        // wrapping nothing in a clip.
        const string units = "data-units='204.8'"; // 480 units of a room fill 450 on the screen
        // No light shines through the ceiling.
        static string Inside(string art) => art == "" ? "" : Clipped("M0 0H480V420H0z", art);
        foreach (var (name, draw, levels, rim) in Rooms.All.Concat(OutingRooms.All))
        {
            // Levels count from zero, so a room with three gets the files 0, 1 and 2.
            for (int level = 0; level < levels; level++)
            {
                var (path, room) = ($"{folder}/room-{name}-{level}", draw(level));
                SvgFile.Write(path + "-shell", (480, 420), (0, 0), room.Wall, units);
                // The machine below is clipped in the room's own coordinates first and then
                // shifted, which puts the point 244, 364 at its origin. The other way round, the
                // clip would cut the wrong part.
                SvgFile.WriteTight(path + "-props", Inside(room.Props), units);
                // A machine moves about its base.
                SvgFile.WriteTight(path + "-machine", At(-244, -364, 1, Inside(room.Machine)), units);
                // Joke and light get a file just where the level has one, so a reader of these
                // files must allow for their absence. The joke is not clipped and may reach beyond
                // the room.
                if (room.Joke.Art != "")
                    SvgFile.WriteTight(path + "-joke", room.Joke.Art, units);
                if (room.Light != "")
                    SvgFile.WriteTight(path + "-light", Inside(room.Light), units);
                SvgFile.Write(path, (480, 420), (0, 0), room.Whole, units);
            }
            // Depends on the rim and not on the level, so one shade serves the whole room.
            SvgFile.Write($"{folder}/room-{name}-shade", (480, 420), (0, 0), Rooms.ShadeWithRim(rim), units);
        }
        SvgFile.Write($"{folder}/dusk", (480, 420), (0, 0), Rooms.Dusk, units);
        SvgFile.WriteTight($"{folder}/lamplight", Inside(Rooms.Lamplight), units);
        // These two have no levels and no machine, and share the prefix of the other rooms, so no
        // room may be named "front" or "box".
        foreach (var (name, room) in new[] { ("front", Rooms.Front), ("box", Rooms.Box) })
        {
            SvgFile.Write($"{folder}/room-{name}-shell", (480, 420), (0, 0), room.Wall, units);
            SvgFile.WriteTight($"{folder}/room-{name}-props", room.Props, units);
            SvgFile.WriteTight($"{folder}/room-{name}-light", Inside(room.Light), units);
        }
        SvgFile.WriteTight($"{folder}/prop-cat", At(0, 0, .5, Cat.Asleep.OutlineInInk + Cat.Asleep.Art));
        SvgFile.WriteTight($"{folder}/prop-steam", Rooms.Steam(0, 0, 1));
    }

    static void ShipAndSky(string folder)
    {
        SvgFile.WriteTight($"{folder}/ship", Ship.Draw());
        SvgFile.WriteTight($"{folder}/ship-dark", Ship.Draw(lit: false));
        SvgFile.WriteTight($"{folder}/smoke", Night.Smoke);
        SvgFile.Write($"{folder}/sky", (1080, 1920), (0, 0), Night.Sky(1080, 1920));
        SvgFile.WriteTight($"{folder}/moon", Night.Moon);
        SvgFile.WriteTight($"{folder}/cloud", Night.Cloud("#6B57A0"));
        SvgFile.WriteTight($"{folder}/cloud-large", Night.LargeCloud);
        // Both banks have the same size and origin, and differ in colour and in the numbers given
        // to Bank.
        SvgFile.Write($"{folder}/clouds-far", (1080, 700), (0, 0), Night.Bank(60, "#7A63A0", 3, 700));
        SvgFile.Write($"{folder}/clouds-near", (1080, 700), (0, 0), Night.Bank(60, "#5E4E86", 8, 700, 1.2));

        SvgFile.Write($"{folder}/shaft", (Shaft.Width, Shaft.Height), (0, 0), Shaft.Piece);
        SvgFile.WriteTight($"{folder}/shaft-landing", Shaft.Landing);
        SvgFile.WriteTight($"{folder}/shaft-doorway", Shaft.Doorway);
        SvgFile.WriteTight($"{folder}/shaft-parcel", Shaft.Parcel);
        // These share the prefix of the pieces around them, so a name such as "landing" or "vines"
        // would lead to a path already used.
        foreach (var (name, art) in Shaft.Left)
            SvgFile.WriteTight($"{folder}/shaft-{name}", art);
        SvgFile.WriteTight($"{folder}/shaft-vines", Shaft.Vines);
        SvgFile.WriteTight($"{folder}/lift", Shaft.Lift);
        SvgFile.WriteTight($"{folder}/lift-front", Shaft.LiftFront);
        SvgFile.WriteTight($"{folder}/lift-cable", Shaft.Cable);
        // Hull and pipes are 480 wide, the width of a room, so they line up with the rooms at
        // equal scale.
        SvgFile.Write($"{folder}/hull", (480, Shaft.HullHeight), (0, 0), Shaft.Plates);
        SvgFile.Write($"{folder}/pipes", (480, 54), (0, 0), Shaft.Pipes);

        // The mood is both the argument of the drawing and the end of the file name.
        foreach (var mood in new[] { "glad", "sulk", "awake" })
            SvgFile.WriteTight($"{folder}/gladys-{mood}", Gladys.Draw(mood));
        SvgFile.WriteTight($"{folder}/gladys-in-bucket", Gladys.InBucket);
    }
}
