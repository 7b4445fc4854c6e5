/*
 * Picks a task by the shape of the command line and hands it to the class that does it. The number
 * of words counts as much as the first one: film needs exactly five more, while scene may leave
 * out its last two. The exit code is 0 after a task, and 1 if no pattern fits and the usage text
 * is printed.
 */
using Art;

// Writes every sprite and figure of the game, and lays them out to look at.
const string usage = """
    CONTENT                                      write all art below this folder
    icon ICO                                     write the program's icon
    sheet PNG SVG...                             draw files side by side
    font IN OUT                                  write a font anew with each letter as one outline
    scene PNG CONTENT FILE [WIDTH] [SECONDS]     draw a scene file, in a window of that width and after that time
    film PNG CONTENT FILE COUNT SECONDS          draw moments of a scene file side by side
    strip PNG CONTENT FIGURE CLIPS COUNT [SKIN]  draw moments of a clip, as in: strip out.png content figures/pim default+Body/wave 8
    """;
switch (args)
{
    case ["icon", var file]:
        ProgramIcon.Write(file);
        return 0;
    case ["sheet", var png, .. var files]:
        ContactSheet.Write(png, files);
        return 0;
    case ["font", var from, var to]:
        FontOutlines.Merge(from, to);
        return 0;
    case ["scene", var png, var content, var scene, .. var rest]:
        ScenePicture.Write(png, content, scene, rest.Length > 0 ? int.Parse(rest[0]) : 1080, rest.Length > 1 ? double.Parse(rest[1]) : 1);
        return 0;
    case ["film", var png, var content, var scene, var count, var seconds]:
        ScenePicture.WriteFilm(png, content, scene, int.Parse(count), double.Parse(seconds));
        return 0;
    case ["strip", var png, var content, var figure, var clips, var count, .. var skin]:
        // Without a skin this passes null, and the strip then sets none on the figure.
        ScenePicture.WriteStrip(png, content, figure, clips, int.Parse(count), skin.FirstOrDefault());
        return 0;
    // A lone word is taken for the content folder, whatever it says.
    case [var content]:
        Catalogue.Write(content);
        return 0;
    default:
        Console.WriteLine(usage);
        return 1;
}
