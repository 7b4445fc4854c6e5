namespace Playing;

/// <summary>How long the player stops to read. The stories' own records will tell; until then their scenes are counted here.</summary>
static class Reading
{
    const double SecondsABubble = 2.5;

    /// <summary>Bubbles, by what sets the scene off.</summary>
    static readonly Dictionary<string, int> scenes = new()
    {
        ["begin mg_stage001"] = 10, ["claim mg_goal_1a1"] = 2, ["claim mg_goal_1a2"] = 8, ["open mg_generator03 in mg_stage001"] = 6, ["end mg_stage001"] = 2,
        ["begin mg_stage002"] = 6, ["open mg_generator01 in mg_stage002"] = 2, ["second claim in mg_stage002"] = 4, ["open mg_generator03 in mg_stage002"] = 6,
        ["open mg_generator04 in mg_stage002"] = 6, ["end mg_stage002"] = 6,
        ["begin mg_stage003"] = 6, ["claim mg_goal_3a2"] = 6, ["claim mg_goal_3a4"] = 4, ["claim mg_goal_3b4"] = 3, ["open mg_generator05 in mg_stage003"] = 6,
        ["claim mg_goal_3b5"] = 6, ["end mg_stage003"] = 6,
    };

    /// <summary>Somebody new says hello in a few words.</summary>
    public static double Introduction => 3 * SecondsABubble;

    public static double After(string moment) => scenes.GetValueOrDefault(moment) * SecondsABubble;
}
