/*
 * Turns the command line into an object of options that Program.Main reads to choose what to
 * start. Read walks the words once: a flag sets its property, and an option with a value has the
 * local function Value fetch the word after it. What it can't accept ends in an ArgumentException,
 * which Program.Main prints together with Usage before it returns 2. The two patterns at the end
 * decide which profile names and sizes pass.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace MakeDo;

/// <summary>The options with which the program was started.</summary>
sealed partial class Arguments
{
    internal const string Usage = """
        make-do [--reference | --editor] [--profile NAME] [--debug] [--size WIDTHxHEIGHT] [--preview FILE] [--shot PNG]
          --reference      shows everything in the developers' plain screens, with saves of their own
          --editor         opens the editor for the plain screens' sequences
          --profile NAME   plays with saves of their own
          --debug          F12 opens the debug panel; information lines go to the log too
          --size 540x960   size of the window, or of the picture
          --opengl         draws through OpenGL even where no graphics card is found
          --preview FILE   shows one scene file, and shows it anew whenever it is saved
          --shot PNG       writes a picture after one second of play and ends; needs no screen
          --content DIR    takes the content from that folder
          --pack           packs bundles and art that have changed and ends, as the build does
        """;

    internal string? Profile { get; private set; }
    internal bool Reference { get; private set; }
    internal bool Editor { get; private set; }
    internal bool Pack { get; private set; }
    internal bool Debug { get; private set; }
    internal bool OpenGL { get; private set; }
    internal string? Preview { get; private set; }
    internal string? Content { get; private set; }
    internal string? Shot { get; private set; }
    /// <summary>
    /// Stays null without --size; for a picture Program then takes 540 x 960.
    /// </summary>
    internal (int Width, int Height)? Size { get; private set; }

    /// <summary>Throws an <see cref="ArgumentException"/> that says what is wrong.</summary>
    internal static Arguments Read(string[] words)
    {
        // Combinations aren't checked here: Program looks at Preview first, then Editor, then
        // Reference. An option given twice keeps its last value.
        var read = new Arguments();
        for (var i = 0; i < words.Length; i++)
        {
            var name = words[i];
            // Moves the loop's own i on to the value, so the loop doesn't take that word for an
            // option, and words[i] is the value afterwards. A word that begins with two dashes
            // counts as the next option: "--shot --debug" fails, with --shot in the message as
            // name was read before i moved.
            string Value() => ++i < words.Length && !words[i].StartsWith("--", StringComparison.Ordinal)
                ? words[i] : throw new ArgumentException($"{name} needs a value.");
            switch (name)
            {
                case "--reference": read.Reference = true; break;
                case "--editor": read.Editor = true; break;
                case "--pack": read.Pack = true; break;
                case "--debug": read.Debug = true; break;
                case "--opengl": read.OpenGL = true; break;
                case "--preview": read.Preview = Value(); break;
                // Made absolute from the working directory, as Program adds ".files" to the path:
                // a plain "." would become "..files".
                case "--content": read.Content = Path.GetFullPath(Value()); break;
                case "--shot": read.Shot = Value(); break;
                // The name becomes that of a folder.
                case "--profile": read.Profile = Word().IsMatch(Value()) ? words[i] : throw new ArgumentException("A profile's name has letters, digits, - and _ only."); break;
                case "--size":
                    var size = Pair().Match(Value());
                    if (!size.Success) throw new ArgumentException("A size looks like 540x960.");
                    // Pair lets through four digits at most, so neither number can overflow an
                    // int.
                    read.Size = (int.Parse(size.Groups[1].Value, CultureInfo.InvariantCulture), int.Parse(size.Groups[2].Value, CultureInfo.InvariantCulture));
                    break;
                // --help doesn't get this far, as Program answers it before it calls Read.
                default: throw new ArgumentException($"There is no {name}.");
            }
        }
        return read;
    }

    /// <summary>
    /// ECMAScript narrows \w to the ASCII letters, digits and _; without it letters of other
    /// alphabets would pass into the folder's name.
    /// </summary>
    [GeneratedRegex(@"^[\w-]{1,64}$", RegexOptions.ECMAScript)]
    private static partial Regex Word();

    /// <summary>
    /// Two to four digits without a leading zero on both sides, so 10 to 9999: 540x960 gives the
    /// groups 540 and 960, while 9x100 and 0540x960 don't match.
    /// </summary>
    [GeneratedRegex(@"^([1-9]\d{1,3})x([1-9]\d{1,3})$")]
    private static partial Regex Pair();
}
