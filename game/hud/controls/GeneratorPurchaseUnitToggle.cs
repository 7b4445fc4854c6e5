using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Switches between one Echo a press and as many as can be paid.</summary>
public class GeneratorPurchaseUnitToggle : GeneratorPurchaseUnitView, IInjectable
{
    static readonly Colour Grey = new(0.5f, 0.5f, 0.5f);

    /// <summary>The colour of both amounts while the key can be used.</summary>
    public Colour textColour = Colour.Black;

    [Data] PushButton button;
    [Data] Image background, crewIcon;
    [Data] Label maxText;

    ActionListeners? listeners;

    public virtual void Inject(IResolver resolver)
    {
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<StageInitializedAction>(OnStageInitialized);
    }

    protected virtual void OnStageInitialized(StageInitializedAction action) => UpdatePurchaseAmountText();

    protected override void Deinitialize()
    {
        listeners?.Stop();
        base.Deinitialize();
    }

    public void Toggle() => UserSettingsManager.Instance?.ToggleGeneratorPurchaseCount();

    public void SetInteractable(bool interactable) => button.Interactable = interactable;

    public void SetButtonTint(Colour colour, bool desaturate)
    {
        crewIcon.Colour = colour;
        (background.Material ??= new Material()).SetFloat(Utils.Constants.SaturationControl, desaturate ? 0 : 1);
        purchaseAmountText!.Colour = maxText.Colour = desaturate ? Grey : textColour;
    }

    protected override void UpdatePurchaseAmountText()
    {
        base.UpdatePurchaseAmountText();
        maxText.Object.SetActive(cachedPurchaseAmount == 0);
        purchaseAmountText!.Object.SetActive(cachedPurchaseAmount != 0);
        purchaseAmountText.Get<LocalisedText>()?.Localise();
    }

    public void OnModifyLocalize()
    {
        if (cachedPurchaseAmount != 0) QvTranslation.KeywordReplacement("PURCHASE_AMOUNT", cachedPurchaseAmount.ToString());
    }
}
