using Engine.Controls;
using Engine.Core;
using Scripts.NerithVantor.Actions;

namespace Nerith;

/// <summary>The keys at the lower edge. They open the game's screens, and tell where something can be improved.</summary>
/// <remarks>It is a panel so that others can find it, and never comes onto the stack.</remarks>
public partial class FooterPanel : Panel, IInjectable
{
    const float ScrollTop = 1, ScrollToTimedCrate = 0.55f;

    [Data] FooterButton generatorCollectionButton, characterCollectionButton, storeButton;
    [Data] PushButton timedCratePopupButton, settingsButton, leaderboardButton;
    [Data] Image cloudSaveDisabledNotification;

    List<IUpgradeableCurrency> generatorCurrencies = [];
    bool dataInitialised, pendingGlowEffectsUpdate;
    IActionService _actionService;
    ICloudSaveService? _cloudSaveService;
    DisableCloudSaveReason _disableCloudSaveReason;
    ActionListeners? listeners;

    static PanelManager Panels => PanelManager.Instance!;
    bool SavesDisabled => _cloudSaveService is { Disabler.SavesDisabledForSession: true };

    public static bool IsTabScreen(IPanel panel) => panel is GeneratorCollectionPanel or CharacterCollectionBasePanel or StorePanel;

    protected override void Initialise()
    {
        base.Initialise();
        generatorCollectionButton.button.onClickActions.Add(() => Toggle(Panels.GetPanel<GeneratorCollectionPanel>(), ScrollTop));
        characterCollectionButton.button.onClickActions.Add(() => Toggle(CharacterCollectionBasePanel.GetCharacterCollectionPanel(), ScrollTop));
        storeButton.button.onClickActions.Add(() => Toggle(Panels.GetPanel<StorePanel>(), Panels.GetPanel<StorePanel>()?.TakePlace() ?? ScrollTop));
        timedCratePopupButton.onClickActions.Add(() => Toggle(Panels.GetPanel<StorePanel>(), ScrollToTimedCrate));
        settingsButton.onClickActions.Add(HandleSettingsButton);
        leaderboardButton.onClickActions.Add(HandleLeaderboardButton);
        // A tab that a tutorial has just unlocked may have had something to tell for a while.
        generatorCollectionButton.button.OnInteractableChanged += _ => pendingGlowEffectsUpdate = true;
        characterCollectionButton.button.OnInteractableChanged += _ => pendingGlowEffectsUpdate = true;
        PanelManager.onPanelShown += OnPanelShown;
        PanelManager.onPanelHidden += OnPanelHidden;
        Utils.NetworkConnection.ConnectionStatusChanged += OnConnectionStatusChanged;
    }

    protected override void Deinitialise()
    {
        PanelManager.onPanelShown -= OnPanelShown;
        PanelManager.onPanelHidden -= OnPanelHidden;
        Utils.NetworkConnection.ConnectionStatusChanged -= OnConnectionStatusChanged;
        listeners?.Stop();
        base.Deinitialise();
    }

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        listeners?.Stop();
        listeners = new ActionListeners(_actionService)
            .On<ContentInitializedAction>(_ => ForgetGeneratorCurrencies())
            .On<StageInitializedAction>(_ => ForgetGeneratorCurrencies())
            .On<PreClearContentAction>(_ => ForgetGeneratorCurrencies())
            .On<CurrencyChangedAction>(OnCurrencyChanged)
            .On<SetCostumeChangedAction>(_ => pendingGlowEffectsUpdate = true)
            .On<TimedRewardAvailableAction>(_ => timedCratePopupButton.Object.SetActive(true))
            .On<AsyncLoadCompleteAction>(OnAsyncLoadComplete, resolver.Resolve<IStartup>());
        // Cloud saves are bound only while their feature is on.
        _cloudSaveService = resolver.CanResolve<ICloudSaveService>() ? resolver.Resolve<ICloudSaveService>() : null;
        if (_cloudSaveService is not null) listeners.On<CloudSavesDisabledAction>(OnCloudSavesDisabled);
    }

    /// <param name="currencyId">Whose section to scroll to, if any.</param>
    public void OpenStorePanel(string? currencyId)
    {
        if (Panels.GetPanel<StorePanel>() is not { } store) return;
        GoTo(store);
        if (!string.IsNullOrEmpty(currencyId)) store.SnapToCurrency(currencyId);
    }

    /// <param name="currencies">The room cards whose improvements light the first tab.</param>
    public void SetGeneratorCurrencies(List<IUpgradeableCurrency> currencies)
    {
        generatorCurrencies = currencies;
        dataInitialised = pendingGlowEffectsUpdate = true;
    }

    void ForgetGeneratorCurrencies()
    {
        generatorCurrencies = [];
        dataInitialised = false;
    }

    static void Toggle(IPanel? panel, float scrollPosition)
    {
        if (panel is null) return;
        if (Panels.GetActivePanels().FindLast(open => open is not StorySequencePanel) == panel)
        {
            if (!IsInStory) Panels.CloseAllPanels();
            return;
        }
        GoTo(panel);
        (panel as ScrollPanel)?.SetScroll(scrollPosition);
    }

    static bool IsInStory => Panels.GetActivePanels().Exists(panel => panel is StorySequencePanel);

    /// <summary>Opens a screen in place of the others, or goes back to it.</summary>
    static void GoTo(IPanel screen)
    {
        if (!IsInStory) Panels.CloseAllOver(Panels.GetActivePanels().Contains(screen) ? screen : null);
        screen.Show(PanelBackButtonAction.Close);
    }

    void HandleSettingsButton()
    {
        if (Panels.GetPanel<SettingsPanel>() is not { } settings) return;
        // It opens over the other screens, and leads back to them.
        if (Panels.GetActivePanels().Contains(settings)) GoTo(settings);
        else settings.Show(PanelBackButtonAction.Close);
        if (_cloudSaveService is null) return;
        if (!Utils.NetworkConnection.HasQvNetConnection) ExplainCloudWarning(DisableCloudSaveReason.NoInternetConnection);
        else if (SavesDisabled) ExplainCloudWarning(_disableCloudSaveReason);
    }

    void ExplainCloudWarning(DisableCloudSaveReason reason)
    {
        var action = _actionService.Get<ShowCloudSaveDisablePopupAction>();
        action.Initialize(reason);
        _actionService.Dispatch(action);
    }

    static void HandleLeaderboardButton()
    {
        if (!Utils.NetworkConnection.HasQvNetConnection)
            GenericPopupPanel.ShowPanel(Utils.NetworkConnection.NO_NETWORK_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
        else if (EventManager.IsInEvent) Panels.GetPanel<LeaderboardEventPanel>()?.Show(PanelBackButtonAction.Close);
    }

    void OnPanelShown(IPanel panel)
    {
        if (!IsTabScreen(panel)) return;
        generatorCollectionButton.SetOpen(panel is GeneratorCollectionPanel);
        characterCollectionButton.SetOpen(panel is CharacterCollectionBasePanel);
        storeButton.SetOpen(panel is StorePanel);
    }

    void OnPanelHidden(IPanel panel)
    {
        var tab = panel switch
        {
            GeneratorCollectionPanel => generatorCollectionButton,
            CharacterCollectionBasePanel => characterCollectionButton,
            StorePanel => storeButton,
            _ => null,
        };
        tab?.SetOpen(false);
        tab?.ForgetNews();
        // A screen that this one lay on comes back without being told as shown.
        if (tab is not null && Panels.GetActivePanels().FindLast(IsTabScreen) is { } below) OnPanelShown(below);
        pendingGlowEffectsUpdate = true;
    }

    void OnCurrencyChanged(CurrencyChangedAction action)
    {
        var id = action.currency.instanceId;
        if (id != NerithIdManager.GameCurrencyId && id != NerithIdManager.HardCurrencyId) pendingGlowEffectsUpdate = true;
    }

    protected override void HandleLateFrame()
    {
        if (!pendingGlowEffectsUpdate) return;
        pendingGlowEffectsUpdate = false;
        if (!dataInitialised) return;
        var rooms = Panels.GetPanel<GeneratorCollectionPanel>();
        generatorCollectionButton.SetGlowingState(rooms is not null && generatorCurrencies.Exists(rooms.CanImprove));
        if (CharacterCollectionBasePanel.GetCharacterCollectionPanel() is { } crew) characterCollectionButton.SetGlowingState(crew.CheckUpgradesAvailable(), crew.HasNews);
    }

    void OnConnectionStatusChanged(bool connected) => cloudSaveDisabledNotification.On = _cloudSaveService is not null && (!connected || SavesDisabled);

    void OnAsyncLoadComplete(AsyncLoadCompleteAction action)
    {
        // Only an outing has a noticeboard; elsewhere its key would do nothing.
        leaderboardButton.Object.SetActive(EventManager.IsInEvent);
        OnConnectionStatusChanged(Utils.NetworkConnection.HasQvNetConnection);
    }

    void OnCloudSavesDisabled(CloudSavesDisabledAction action)
    {
        _disableCloudSaveReason = action.DisableCloudSaveReason;
        cloudSaveDisabledNotification.On = true;
    }
}
