using Bellhaven;
using Engine;
using Nerith;
using Vantor.Framework;
using Vantor.IoC;

namespace Driving;

/// <summary>The game as players get it, with a look behind the screen for those who check it.</summary>
public partial class Game : Driver
{
    public Game() => Framed += KeepStoriesAway;

    protected override HostOptions Options => MakeDo.GameProgram.Options(ContentFolder, DataFolder, SharedFolder);

    public override bool IsLoaded => Scenes.Find<NerithStartup>() is { IsPlaying: true } && LoadingScreenManager.Instance is not { IsShown: true };

    public IContainer Container => Scenes.Find<MonoContext>()!.container;
    public T Get<T>() where T : class => Container.Resolve<T>();
    public IContent Content => Container.Resolve<IContent>(Get<IUserSavedData>().contentInstanceId)!;
    public IStage Stage => Content.currentStage!;
    public long Now => Get<ITimerService>().gameTimestamp;
    public double Balance(string currency) => Get<ICurrencyService>().GetCurrencyAmount(currency);

    /// <summary>The panel that has the player's attention; null while the world has it.</summary>
    public IPanel? TopPanel => PanelManager.Instance?.GetActivePanel();
    protected override bool WouldHeedEscape => TopPanel is not Component panel || Pointer.MayLeave(panel.Object);

    /// <summary>Agrees at the first start.</summary>
    public override void WaitForLoad()
    {
        Frames(3);
        WaitUntil(() => IsLoaded || Showing<PrivacyPolicyPanel>() is not null, 60, "the end of loading");
        if (!IsLoaded) Click("UI/PrivacyPolicyPanel/Agree");
        base.WaitForLoad();
    }
}
