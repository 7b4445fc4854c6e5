using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A room's earnings in a second and in a round, and how long a round takes.</summary>
public class RoomFacts : Component
{
    [Data] Label gcPerSecondText, gameCurrencyOutputText, automationTimeText;
    [Data] Image[] gameCurrencyImages = [];
    /// <summary>Puts words around the first number; empty leaves it alone.</summary>
    [Data] string perSecondTerm = "";
    /// <summary>Each plate that has no number yet gives way to words that say why.</summary>
    [Data] SceneObject rate, byHand;
    [Data] SceneObject? numbers, notOpen;
    [Data] LocalisedText? notOpenText;

    /// <param name="generator">Null, or a room that is not bought, has no numbers. Only an automated room earns by the second.</param>
    /// <param name="hasStayedBehind">The room won't open again.</param>
    public void Show(IGeneratorEntity? generator, bool hasStayedBehind = false)
    {
        gameCurrencyImages.ShowCurrency(NerithIdManager.GameCurrencyId);
        gcPerSecondText.Text = gameCurrencyOutputText.Text = automationTimeText.Text = CardTexts.None;
        var isOpen = generator?.IsBought() == true;
        var isAutomated = isOpen && generator!.generatorStateType == "AutoCollect";
        numbers?.SetActive(isOpen);
        notOpen?.SetActive(!isOpen);
        notOpenText?.Term = hasStayedBehind ? "UI/GeneratorCollectionPanel/StayedBehind" : "UI/GeneratorCollectionPanel/NotAtWork";
        rate.SetActive(isAutomated);
        byHand.SetActive(!isAutomated);
        if (!isOpen) return;

        gameCurrencyOutputText.Text = CardTexts.Number(generator!.payoutAmount);
        automationTimeText.Text = generator.duration < 10_000 ? $"{generator.duration / 1000.0:0.##}s" : Utils.TimeFormat.TimerOutput(generator.duration);
        if (isAutomated) UpdateGCPerSecondText(generator);
    }

    void UpdateGCPerSecondText(IGeneratorEntity generator)
    {
        var text = CardTexts.Rate(generator.payoutAmountPerMillisecond * 1000);
        gcPerSecondText.Text = perSecondTerm.Length > 0 ? CardTexts.Fill(perSecondTerm, text) : text;
    }
}
