/*
 * Checks loading, sharing and unloading of entities, and the announcement of static data, against
 * a Workshop game. The constructor subscribes to the three entity actions after the game is built,
 * so heard holds what the test itself causes. Dispose ends the game after each test.
 */
using Tests.Economy;
using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Kernel;

/// <summary>Records and what is made of them, as they come and go.</summary>
public sealed class EntityTests : IDisposable
{
    readonly Workshop game = new();
    readonly List<string> heard = [];

    public EntityTests()
    {
        var bus = game.Get<IActionService>();
        bus.Subscribe<EntityAddedAction>(action => heard.Add("added " + action.entity.instanceId));
        bus.Subscribe<EntityInitializedAction>(action => heard.Add("initialized " + action.entity.instanceId));
        bus.Subscribe<EntityRemovedAction>(action => heard.Add("removed " + action.entity.instanceId));
    }

    public void Dispose() => game.Dispose();

    ICurrency? Load(string dataId, string instanceId = "") =>
        game.Get<IEntityLoaderService>().LoadEntity<ICurrency, ICurrencyData>(dataId, instanceId);

    [Fact]
    public void An_entity_is_shared_and_goes_with_its_last_user()
    {
        game.Get<IDataLoaderService>().LoadData(new TagData("any"));
        var first = Load(Workshop.Soft, "purse")!;
        Assert.Same(first, Load(Workshop.Soft, "purse"));
        first.Set(7, null);
        var loader = game.Get<IEntityLoaderService>();
        // Two loads need two unloads: after the first one the entity can still be resolved, after
        // the second it is gone.
        loader.UnloadEntity(first);
        Assert.Same(first, game.Get<IEntityResolver>().Resolve<ICurrency>("purse"));
        loader.UnloadEntity(first);
        Assert.False(game.Get<IEntityResolver>().CanResolve<ICurrency>("purse"));
        // The second load and the first unload are not announced.
        Assert.Equal(["added purse", "initialized purse", "removed purse"], heard);
        // Nothing was written yet, but the next one goes on from there.
        Assert.Equal(7, Load(Workshop.Soft, "purse")!.Get());
    }

    [Fact]
    public void What_has_no_data_is_left_out()
    {
        LoggedErrors.Expect("<b>unknown</b>");
        Assert.Null(Load("unknown"));
        var currencies = game.Get<IEntityLoaderService>().LoadEntities<ICurrency, ICurrencyData>([Workshop.Soft, "unknown", Workshop.Hard]);
        // An unknown id is dropped from the result without leaving a null, and the others keep the
        // order asked for.
        Assert.Equal([Workshop.Soft, Workshop.Hard], currencies.Select(currency => currency.instanceId));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_batch_of_records_is_announced_once_by_class()
    {
        Dictionary<Type, List<string>>? kept = null;
        var announced = game.Hear<StaticDataAddedAction>(action =>
        {
            // Keeps the dictionary itself, to show below that it is empty once the dispatch is
            // over. A listener that needs the ids later has to copy them, as the text built here
            // does.
            kept = action.dataIdDict;
            return string.Join("; ", action.dataIdDict.Select(data => $"{data.Key.Name} {string.Join(' ', data.Value)}"));
        });
        game.Get<IDataLoaderService>().LoadData([new TagData("a"), new RarityData("rare", 1), new TagData("b")]);
        // Three records make one announcement. "b" joins "a" although "rare" was passed between
        // them.
        Assert.Equal(["TagData a b; RarityData rare"], announced);
        Assert.Empty(kept!);
        Assert.Same(game.Get<IStaticData>("a"), game.Get<ITagData>("a"));
    }
}
