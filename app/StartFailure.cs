namespace MakeDo;

/// <summary>Why the game can't start, where the player can do something about it.</summary>
/// <param name="reason">For the console.</param>
/// <param name="advice">For the player, in short lines.</param>
sealed class StartFailure(string reason, string advice) : IOException(reason)
{
    const string Anew = """
        download the game anew and put it
        in the place of this one. Your saved game lies elsewhere
        and stays as it is.
        """;

    internal string Advice => advice;

    internal static StartFailure InUse(string profile) => new($"the profile \"{profile}\" is being played already", """
        Make Do is open already.

        Please look for its window. If you can't find it,
        wait a moment or restart the computer, and try again.
        """);

    internal static StartFailure NotWritable(string folder, Exception why) => new(why.Message, $"""
        Make Do can't write to the folder that holds your saved game:

        {folder}

        Please make sure that you may write there and that the disk
        has some room, then start the game again.
        """);

    internal static StartFailure ContentMissing(string reason) => new(reason, $"""
        This copy of the game isn't whole:
        {reason}.

        Please {Anew}
        """);

    /// <param name="wasOpen">Whether the player was in the game already.</param>
    internal static string AdviceFor(Exception failure, bool wasOpen) => failure is StartFailure known ? known.Advice : $"""
        {(wasOpen ? "Something went wrong, and the game had to close" : "Something went wrong before the game could open")}:
        {failure.Message}

        Please start it again. If that doesn't help,
        {Anew}
        """;
}
