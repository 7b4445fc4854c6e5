namespace Bellhaven.EffectControlSystem;

/// <summary>The names that an author may choose a controller's category from.</summary>
public static class ControllerCategories
{
    public static List<string> Categories { get; set; } = [];
}
