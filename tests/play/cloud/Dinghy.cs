/*
 * Starts a reduced game for the cloud tests, or the whole one when IsWholeGame is set. WaitForLoad
 * runs Boot, which creates the managers and panels by hand and then one object with the context,
 * its installer and the startup. The installer binds the cloud services, the startup adds the
 * cloud and injection phases to the load, and its IsPlaying flag tells the tests that loading is
 * over.
 */
using System.Collections;
using Engine;
using Engine.Core;
using Nerith.ABTesting;
using Nerith.CloudSaves;
using Nerith.CloudSaves.UserAuthentication;
using Nerith.ConfigurationFeatureFlags;
using Nerith.Vantor.Implementation;
using Scripts.NerithVantor.Actions;
using Vantor.Implementation;

namespace Tests.Cloud;

/// <summary>All of the program that has to do with cloud saves, around the small ship's records and without a world. It starts in a tenth of the time.</summary>
/// <remarks>Disk, preferences, backend, sign-in, services, load phase, triggers and panels are the real ones.</remarks>
public sealed class Dinghy : Game
{
    /// <summary>The game as players get it, from the next start on.</summary>
    public bool IsWholeGame { get; set; }

    /// <summary>
    /// Without a first scene the engine starts empty, and Boot supplies what the scene would have
    /// brought.
    /// </summary>
    protected override HostOptions Options => IsWholeGame ? base.Options : base.Options with { FirstScene = null };

    public override bool IsLoaded => IsWholeGame ? base.IsLoaded : Scenes.Find<SmallStartup>() is { IsPlaying: true };

    public override void WaitForLoad()
    {
        // The server time object is the first thing Boot creates, so finding it means that this
        // run has booted already and must not do so twice.
        if (!IsWholeGame && Scenes.Find<QvNetServerTime>() is null) CoroutineHelper.Instance!.StartRoutine(Boot());
        base.WaitForLoad();
    }

    static IEnumerator Boot()
    {
        var time = new SceneObject().Add<QvNetServerTime>();
        new SceneObject().Add<ABTestingManager>();
        var features = new SceneObject().Add<ConfigurationFeatureFlagManager>();
        while (!time.ServerTimeInitialized || !features.Initialised) yield return null;

        // Gives the id manager the small ship's content id in place of values that a scene would
        // hold.
        RecordJson.Overlay($$"""{ "mainGameContentId": "{{SmallShip.Main}}", "softCurrencyTagId": "shrd_tag_soft", "hardCurrencyTagId": "shrd_tag_hard" }""",
            new SceneObject().Add<NerithIdManager>());
        // The cloud panels are cloned under the general ones, and both must exist before
        // LoadAllPanels looks for them.
        var panels = EngineObject.Clone(Assets.Load<SceneObject>("ui/panels")!);
        EngineObject.Clone(Assets.Load<SceneObject>("scenes/overworld/cloud-panels")!, panels);
        PanelManager.Instance!.LoadAllPanels();
        new SceneObject().Add<CloudSaveUtilitiesController>();

        var program = new SceneObject();
        program.Add<EngineEventListener>();
        // Hands the installer to the context through its only data field; Single throws if there
        // is ever more than one. Context, installer and startup share an object because the
        // startup finds its context with Get.
        DataFields.Of(typeof(MonoContext)).Single().Set(program.Add<MonoContext>(), program.Add<SmallInstaller>());
        program.Add<SmallStartup>().StartGame();
    }

    sealed class SmallInstaller : CoreBaseInstaller
    {
        /// <summary>
        /// Filled while binding and used again while initializing, so both steps cover the same
        /// services.
        /// </summary>
        readonly BindingTable table = new();

        public override void BindServices(IContainer container)
        {
            base.BindServices(container);
            // Has to follow the base bindings, which provide the serializer, and comes before the
            // cloud services are bound.
            CloudSyncState.CheckSaveAtStart((IFileSerializer)container.Resolve<ISerializer>());
            // The base's analytics binding is removed first, so that the logging one takes its
            // place instead of standing beside it.
            container.Unbind<IAnalyticsService>();
            container.Bind<IAnalyticsService>().To<LogAnalyticsService>().AsSingleton().Conclude();
            table.Service<IGeneratorService, GeneratorService>();
            table.Service<ICloudSaveService, CloudSaveService>();
            table.Service<IUserLoginService, UserLoginService>();
            table.Add<CloudSavesLoadPhase>();
            table.Add<CloudSavesDisabledAction>();
            table.Add<ShowCloudSaveDisablePopupAction>();
            table.Bind(container);
        }

        public override void InitializeServices(IContainer container)
        {
            base.InitializeServices(container);
            table.Initialize(container);
            container.Resolve<SerializationService>().SetSerializationInterval(5000);
        }
    }

    /// <summary>
    /// Boot creates these components outside the container, so their dependencies are filled in
    /// here, during the load. All five must exist by then.
    /// </summary>
    sealed class Injection(IResolver resolver) : LoadPhase
    {
        protected override void Run()
        {
            Component[] aboard = [QvNetServerTime.Instance!, NerithIdManager.Instance!, Scenes.Find<CloudSaveUtilitiesController>()!, PanelManager.Instance!, Scenes.Find<MonoContext>()!];
            foreach (var component in aboard) CoreExtensions.InjectRecursive(component.Object, resolver);
        }
    }

    sealed class SmallStartup : Vantor.Implementation.Startup
    {
        public bool IsPlaying { get; private set; }

        public override string mainGameContentId => SmallShip.Main;
        public override List<string> contentIds => [SmallShip.Main];
        protected override IContext context => Get<MonoContext>()!;

        protected override IStaticData[] GetGlobalData() => SmallShip.Global();
        protected override IStaticData[] GetContentData(string contentId) => SmallShip.Content(contentId);

        protected override void SetInitializationLoadPhases()
        {
            // Both phases are added ahead of the base's own, with the cloud phase in front.
            AddLoadPhase(context.container.Resolve<CloudSavesLoadPhase>());
            AddLoadPhase(new Injection(context.container));
            base.SetInitializationLoadPhases();
        }

        protected override void OnLoadComplete(IAsyncLoadable loadable)
        {
            // Set before the base call, so whatever that sets off already sees the game as loaded.
            IsPlaying = true;
            base.OnLoadComplete(loadable);
        }
    }
}
