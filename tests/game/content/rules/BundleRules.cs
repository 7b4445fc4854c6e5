/*
 * Checks that files and bundles agree: references in shipped JSON and XML files must name the
 * bundle that holds their asset, and the catalogue must list the databases that the book found.
 * Both rules yield one problem for each fault, so an empty result means that the rule is kept.
 */
using System.Text.RegularExpressions;
using Engine.Core;

namespace Tests.Content.Rules;

static partial class BundleRules
{
    public static IEnumerable<ContentProblem> A_reference_names_an_asset_and_the_bundle_that_holds_it(RecordBook book)
    {
        var plan = BundlePlan.Of(GameTest.ContentOfGame)!;
        foreach (var file in Directory.EnumerateFiles(App.ShippedFolder, "*", SearchOption.AllDirectories).Where(f => Path.GetExtension(f) is ".json" or ".xml"))
        {
            var text = File.ReadAllText(file);
            foreach (Match reference in Reference().Matches(text))
            {
                var (bundle, asset) = (reference.Groups[1].Value, reference.Groups[2].Value);
                // The order matters: null also differs from the bundle's name, so it must be
                // caught first. An asset is loaded only once its bundle is right, and it may be an
                // engine object or a scene.
                var problem = plan.BundleOf(asset) switch
                {
                    null => $"\"{asset}\" lies in no bundle; bundles.BundlePlan.json lists their folders",
                    var holder when holder != bundle => $"\"{asset}\" lies in the bundle \"{holder}\", not in \"{bundle}\"",
                    _ => Assets.Load<EngineObject>(asset) is null && Assets.Load<SceneObject>(asset) is null ? $"no asset \"{asset}\"" : null,
                };
                // The line is the number of line breaks before the match, plus one.
                if (problem is not null) yield return new(Path.GetRelativePath(App.ShippedFolder, file), text.AsSpan(0, reference.Index).Count('\n') + 1, 0, problem);
            }
        }
    }

    public static IEnumerable<ContentProblem> The_catalogue_lists_every_database(RecordBook book)
    {
        var catalogue = Assets.Load<EntitiesDatabasesAsset>("records/catalogue")!;
        var listed = catalogue.EntitiesDatabaseAssetReferences.Append(catalogue.GlobalDatabaseAssetReference).Select(reference => reference?.AssetName);
        // Except also drops repeated paths, so a database is reported once.
        return book.Databases.Select(database => database.Path).Except(listed)
            .Select(path => ContentCheck.At(catalogue, "entitiesDatabases", $"the game never loads \"{path}\": add it here"));
    }

    /// <summary>
    /// Fits both "name": "value" and name="value", with BundleName directly before AssetName. The
    /// last quote stands in brackets because a bare one would run into the closing quotes of the
    /// literal.
    /// </summary>
    [GeneratedRegex("""BundleName"?\s*[:=]\s*"([^"]*)"[\s,]*"?AssetName"?\s*[:=]\s*"([^"]*)["]""")]
    private static partial Regex Reference();
}
