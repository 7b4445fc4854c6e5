/*
 * Offers a new costume with two ways out. The stash button goes straight to the base click
 * handling, while the main button runs TryOn, which puts the costume on if its character is
 * unlocked, loads the costume scene, waits for the visit and only then does the same. The routine
 * kept in fitting blocks both buttons while it runs.
 */
using System.Collections;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A new costume: it is put on in the fitting room, or put away for now.</summary>
public class CostumeObtainedPanel : CurrencyObtainedPanel
{
    [Data] PushButton stashButton;
    [Data] LocalisedText progressText;
    [Data] Sprite everyRoomIcon;

    ICostumeService _costumeService;
    bool _cachedNewCharacterPlayerPref;
    Routine? fitting;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _costumeService = resolver.Resolve<ICostumeService>();
    }

    protected override void Initialise()
    {
        base.Initialise();
        stashButton.onClickActions.Add(HandleStashClick);
    }

    public override void ConfigureUpgradeableCurrencyObtained(IUpgradeableCurrency currency)
    {
        base.ConfigureUpgradeableCurrencyObtained(currency);
        // The pattern is also false for a currency that is no costume, which hides the stash
        // button.
        ConfigureButtons(currency is ICostumeUpgradeableCurrency { IsAssociatedCharacterUnlocked: true });
    }

    void ConfigureButtons(bool canBeWorn)
    {
        stashButton.Object.SetActive(canBeWorn);
        progressText.Term = canBeWorn ? "UI/CostumeItem/Equip" : "UI/CostumeItem/View";
    }

    /// <summary>
    /// Only the first modifier decides; an empty list falls through to the character's icon.
    /// </summary>
    protected override Sprite? GetInfluenceSprite(IUpgradeableCurrency currency) =>
        currency.upgradeableCurrencyData.modifierDatas is [{ affectAll: true }, ..] ? everyRoomIcon : Utils.GetCharactersInfluenceIcon(currency, null);

    protected override void OnShow()
    {
        // Read before base.OnShow, so that TryOn can write back the value from before the panel
        // opened.
        _cachedNewCharacterPlayerPref = QvPlayerPrefs.GetBool(Utils.Constants.NEW_CHARACTER_OBTAINED);
        base.OnShow();
    }

    void HandleStashClick()
    {
        // Passes when no fitting was begun or the last one is done.
        if (fitting is not { Done: false }) base.HandleButtonClick();
    }

    protected override void HandleButtonClick()
    {
        if (fitting is not { Done: false } && currentCurrency is ICostumeUpgradeableCurrency costume) fitting = StartRoutine(TryOn(costume));
    }

    /// <summary>The panel stays behind the fitting room, so that no story begins there unseen.</summary>
    IEnumerator TryOn(ICostumeUpgradeableCurrency costume)
    {
        // Must be read before the change is dispatched, or it would name the new costume.
        var formerLook = _costumeService.GetCurrentCostumeIDForCharacter(costume.associatedCharacterId);
        if (costume.IsAssociatedCharacterUnlocked)
        {
            var change = _actionService.Get<SetCostumeChangedAction>();
            change.AssociatedCharacterId = costume.associatedCharacterId;
            change.CostumeId = costume.instanceId;
            _actionService.Dispatch(change);
        }
        // Restored before the scene loads, undoing any change made to the flag since the panel
        // opened.
        QvPlayerPrefs.SetBool(Utils.Constants.NEW_CHARACTER_OBTAINED, _cachedNewCharacterPlayerPref);

        var load = _actionService.Get<LoadNewCostumeSceneAction>();
        load.Initialize(formerLook, costume.instanceId);
        // Fetched before the dispatch, then awaited, so the panel's click handling runs only after
        // the visit.
        var visit = load.Apply();
        _actionService.Dispatch(load);
        yield return visit;
        base.HandleButtonClick();
    }
}
