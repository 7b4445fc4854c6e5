/*
 * Tests what happens to patches and version notes when the program starts after an update, a first
 * launch, a repeat or a downgrade. The test stores the last played version, binds the patching
 * service and its two version actions to a container, and then dispatches content and load actions
 * as a start would. Afterwards it asks for patches and reads the notes back.
 */
using Engine.Core;
using Nerith.Vantor.Implementation;
using Vantor.Implementation;

namespace Tests.Startup;

public class PatchingTests : GameTest
{
    [Theory]
    [InlineData(null, "1.12.1 1.12.2", "0.0,{now}")]
    [InlineData("1.12.1", "1.12.2", "1.12.1,{now}")]
    [InlineData("{now}", "", "")]
    [InlineData("99.0", "", "")]
    public void A_newer_version_patches_what_is_older_and_is_announced_once(string? lastPlayed, string patches, string playedList)
    {
        // Attributes take constants only, so {now} stands in for the running version. With null
        // the key stays unset, which counts as version 0.0 in the played list.
        if (lastPlayed is not null) QvPlayerPrefs.SetString(PatchingManager.LastPlayedVersionKey, lastPlayed.Replace("{now}", App.Version));
        var (container, startup) = (new Container(), Fake.Of<IStartup>());
        container.Bind<IStartup>().ToInstance(startup).Conclude();
        container.Bind<IActionResolver>().To<ActionResolver>().AsSingleton().Conclude();
        container.Bind<IActionService>().To<ActionService>().AsSingleton().Conclude();
        var table = new BindingTable();
        table.Add<ApplicationVersionChangedOnContentInitializedAction>();
        table.Add<ApplicationVersionChangedOnAsyncLoadCompleteAction>();
        table.Service<IPatchingService, PatchingService>();
        table.Bind(container);
        var (bus, announced) = (container.Resolve<IActionService>(), 0);
        // A wrong version adds 100, so it cannot pass for a right count. The subscription precedes
        // Initialize, so no announcement is missed.
        bus.Subscribe<ApplicationVersionChangedAction>(action => announced += $"{action.currentVersion}" == App.Version ? 1 : 100);

        table.Initialize(container);
        for (var load = 0; load < 2; load++)
        {
            bus.Dispatch(new ContentInitializedAction());
            bus.Dispatch(new AsyncLoadCompleteAction(), startup);
        }
        // These patches are asked for after the version was noted, and still run in this run of the program.
        List<string> ran = [];
        // A patch runs if it is newer than the last played version: after 1.12.1 just 1.12.2 runs.
        foreach (var version in new[] { "1.12.1", "1.12.2" }) PatchingManager.Patch(new(version), () => ran.Add(version));

        Assert.Equal(patches, string.Join(' ', ran));
        Assert.Equal(playedList.Replace("{now}", App.Version), QvPlayerPrefs.GetString(PatchingManager.PlayedVersionsListKey));
        // Two loads are dispatched, but the total of 2 leaves room for one pair of announcements.
        Assert.Equal(playedList.Length > 0 ? 2 : 0, announced);
        Assert.Equal(App.Version, QvPlayerPrefs.GetString(PatchingManager.LastPlayedVersionKey));
    }
}
