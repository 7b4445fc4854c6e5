using Engine.Core;

namespace Nerith;

/// <summary>The last step of every level-up. Its one key pays the level, and with the hard currency whatever is missing for it.</summary>
public class UpgradeRequirementsPanel : Panel, IInjectable
{
    [Data] UpgradeRequirementsView upgradeRequirementsView;
    [Data] PushButton costObject;

    IUpgradeableCurrency? _entity;
    IActionService _actionService;
    IEntityResolver _entityResolver;
    IUserSavedData _userSavedData;

    public SceneObject FTUTargetObject => costObject.Object;
    /// <summary>What the panel improves, or improved last.</summary>
    public IUpgradeableCurrency? Card => _entity;

    public void Inject(IResolver resolver)
    {
        _actionService = resolver.Resolve<IActionService>();
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _userSavedData = resolver.Resolve<IUserSavedData>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        costObject.onClickActions.Add(OnCostButtonClicked);
    }

    public void Show(IUpgradeableCurrency currency)
    {
        FinishClosing();
        _entity = currency;
        upgradeRequirementsView.Configure(currency);
        Show();
    }

    // Balances may have changed while another panel lay on this one.
    protected override void OnShow() => OnResume();

    protected override void OnResume()
    {
        if (_entity is not null) upgradeRequirementsView.Configure(_entity);
    }

    void OnCostButtonClicked()
    {
        // A second click while the panel closes must not buy a second level.
        if (_entity is not { isMaxLevel: false } currency || !PanelManager.Instance!.GetActivePanels().Contains(this)) return;
        var level = currency.level;
        if (currency.CanUpgrade()) PurchaseUpgrade(currency);
        else ProcessUpsell(currency);
        if (currency.level > level) OnUpgradeSuccess(currency);
    }

    static void PurchaseUpgrade(IUpgradeableCurrency currency) => currency.Upgrade();

    void ProcessUpsell(IUpgradeableCurrency currency)
    {
        var upsell = new UpgradeableRequirementsUpsellHelper(currency, NerithIdManager.HardCurrencyId, _userSavedData, _entityResolver);
        var price = upsell.CalculateHardCurrencyExchange();
        if (price <= upsell.HardCurrency?.Get()) upsell.ProcessUpsell(_actionService);
        else if (double.IsFinite(price)) PanelManager.Instance!.ShowPanel<ZerriumUpsellPanel>(clearActive: false);
    }

    void OnUpgradeSuccess(IUpgradeableCurrency currency)
    {
        if (currency.IsCostume())
        {
            Close();
            return;
        }
        PanelManager.Instance!.CloseAllPanels();
        PanelManager.Instance.GetPanel<CharacterUpgradeConfirmationPanel>()?.ShowIfRequired(currency);
    }
}
