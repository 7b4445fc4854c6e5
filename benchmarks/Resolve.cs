/*
 * Binds the same 2,000 string ids to a cached Item in a Container and in a ServiceCollection, then
 * has Measure.Compare time one lookup of each id through both.
 */
using Microsoft.Extensions.DependencyInjection;
using Vantor.IoC;

namespace Benchmarks;

/// <summary>Finds objects by type and id among 2,000 bindings.</summary>
public static class Resolve
{
    interface IItem;

    sealed class Item : IItem;

    public static void Run()
    {
        var ids = Enumerable.Range(0, 2000).Select(i => $"mg_generator_{i:0000}").ToArray();
        IResolver container = new Container();
        var services = new ServiceCollection();
        foreach (var id in ids)
        {
            ((IBinder)container).Bind<IItem>().To<Item>().ToId(id).AsCached().Conclude();
            services.AddKeyedSingleton<IItem, Item>(id);
        }
        var provider = services.BuildServiceProvider();

        // Both loops walk the ids in this one shuffled order, so neither gains from looking them
        // up in the order of binding.
        Random.Shared.Shuffle(ids);
        Measure.Compare("resolve",
            () => { foreach (var id in ids) container.Resolve<IItem>(id); }, "Microsoft.Extensions.DependencyInjection",
            () => { foreach (var id in ids) provider.GetRequiredKeyedService<IItem>(id); }, ids.Length);
    }
}
