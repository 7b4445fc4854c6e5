/*
 * Checks the database that gathers content records from files, and the serializer that keeps saved
 * data in memory. The database test writes its records and the database into a temporary folder,
 * starts a Host on it and loads the database through Assets. The serializer test needs no files,
 * though the folder is made and deleted for it as well.
 */
using Engine;
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.Tools;

namespace Tests.Tools;

public sealed class DatabaseTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("database-").FullName;

    /// <summary>The stage is bound after the tags, whatever the order of the file; a missing record leaves its place empty.</summary>
    [Fact]
    public void A_database_gives_its_records_in_the_order_of_binding()
    {
        LoggedErrors.Expect("some/sotf", "in Entities Database is null");
        File.WriteAllText(Path.Combine(folder, "some.records.json"), """
            {
              "hall.StageDataAsset": { "_data": { "_id": "hall" } },
              "main.ContentDataAsset": { "_data": { "_id": "main" } },
              "soft.TagDataAsset": { "_data": { "_id": "soft" } }, "rare.RarityDataAsset": { "_data": { "_id": "rare" } }
            }
            """);
        // "some/" takes in the stage records of that folder, here hall. "some/sotf" matches no
        // record, which gives the two expected errors and the null among the tags.
        File.WriteAllText(Path.Combine(folder, "all.SimpleEntitiesDatabase.json"),
            """{ "_stageData": ["some/"], "_tagData": ["some/soft", "some/sotf", "some/rare"], "_contentData": "some/main" }""");
        using var host = new Host(new HostOptions { ContentFolder = folder, DataFolder = folder, Assemblies = [typeof(StageData).Assembly] });
        var database = Assets.Load<SimpleEntitiesDatabase>("all")!;
        // Looks at the last line logged, so it has to come before the reads below can log more.
        Assert.Contains("no ITagData \"some/sotf\"; did you mean \"some/soft\"?", Log.Lines[^1].Text);

        Assert.Equal("main", database.contentDataAsset?.id);
        Assert.Equal(["main", "soft", null, "rare", "hall"], database.staticData.Select(record => record?.id));
        // Two reads give two different objects, so callers can't compare them by reference.
        Assert.NotSame(database.staticData, database.staticData);
        Assert.Empty(new SimpleEntitiesDatabase().staticData);
    }

    [Fact]
    public void The_store_in_memory_gives_back_the_very_record()
    {
        LoggedErrors.Expect("is a CurrencySavedData");
        var store = new DummySerializer();
        var purse = new CurrencySavedData("purse");
        store.MarkDirty("purse", purse);
        // Asking by interface works, and what comes back is the instance put in, so later changes
        // to it show in the store.
        Assert.True(store.Deserialize<ICurrencySavedData>("purse", out var same));
        Assert.Same(purse, same);
        // A record of another type counts as not found: the call logs an error and returns false.
        Assert.False(store.Deserialize<IStageSavedData>("purse", out _));
        // Holds even after MarkDirty, since this store has nothing to write out.
        Assert.False(store.hasDirtyData);
        // Deleting an unknown id does nothing and must not throw.
        store.Delete("nothing");
        store.Delete("purse");
        Assert.False(store.Deserialize<ICurrencySavedData>("purse", out _));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
