using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A card's level, and how many of the cards for the next one the player has.</summary>
public class LevelProgressBar : Component
{
    [Data] Label? progressLabel, levelLabel;
    public int maxProgress = 100, currentProgress;
    [Data] int level;
    [Data] Image? lockIcon;
    /// <summary>By default the slider on the same object.</summary>
    [Data] Slider? slider;

    public int Level
    {
        get => level;
        set
        {
            level = Math.Max(value, 0);
            levelLabel?.Text = $"{level}";
        }
    }

    public int CurrentProgress { get => currentProgress; set => SetValues(level, value, maxProgress); }
    public int MaxProgress { get => maxProgress; set => SetValues(level, currentProgress, value); }

    public void ConfigureProgressBar(int level, int currentProgress, int maxProgress) => SetValues(level, currentProgress, maxProgress);

    public void ShowProgressOf(IUpgradeableCurrency card) =>
        SetValues(UpgradeableCurrencyUtils.GetDisplayLevel(card), (int)card.Get(), (int)card.GetCostForUpgrade(card.staticDataId));

    public void SetValues(int level, int current, int max)
    {
        Level = level;
        maxProgress = Math.Max(max, 0);
        currentProgress = Math.Max(current, 0);
        RefreshDisplay();
    }

    public void RefreshDisplay()
    {
        slider ??= Get<Slider>();
        slider?.Value = maxProgress > 0 ? (float)currentProgress / maxProgress : 1;
        progressLabel?.Text = $"{currentProgress} / {maxProgress}";
    }

    public void ShowProgressLabel(bool show) => progressLabel?.Object.SetActive(show);
    public void ShowLockIcon(bool show) => lockIcon?.On = show;

    public void ShowLevelLabel(bool show)
    {
        levelLabel?.Object.SetActive(show);
        ShowLockIcon(!show);
    }

    public void ShowLevelProgressText(bool show)
    {
        ShowProgressLabel(show);
        ShowLevelLabel(show);
    }
}
