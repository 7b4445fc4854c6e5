/*
 * Keeps a level and a progress count, and draws them as a slider with two labels. Whatever way the
 * numbers come in, they pass through SetValues, which clamps them at zero and redraws. SetComplete
 * has to run before it, because RefreshDisplay reads isComplete to decide how full the bar is.
 */
using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>A card's level, and how many of the cards for the next one the player has.</summary>
public class LevelProgressBar : Component
{
    [Data] Label? progressLabel, levelLabel;
    /// <summary>
    /// Public fields: writing to them directly skips the clamping, and nothing is redrawn until
    /// RefreshDisplay is called.
    /// </summary>
    public int maxProgress = 100, currentProgress;
    [Data] int level;
    [Data] Image? lockIcon;
    /// <summary>By default the slider on the same object.</summary>
    [Data] Slider? slider;
    /// <summary>Stands at a card's last level. Without it, the bar is full then and counts nothing.</summary>
    [Data] SceneObject? complete;
    /// <summary>What makes room for that.</summary>
    [Data] SceneObject[] incomplete = [];

    bool isComplete;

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

    public void ConfigureProgressBar(int level, int currentProgress, int maxProgress)
    {
        // Clears what an earlier card at its last level may have left, which would hold the bar
        // full.
        SetComplete(false);
        SetValues(level, currentProgress, maxProgress);
    }

    public void ShowProgressOf(IUpgradeableCurrency card)
    {
        SetComplete(card.isMaxLevel);
        SetValues(UpgradeableCurrencyUtils.GetDisplayLevel(card), (int)card.Get(), (int)card.GetCostForUpgrade(card.staticDataId));
    }

    void SetComplete(bool isComplete)
    {
        this.isComplete = isComplete;
        complete?.SetActive(isComplete);
        foreach (var part in incomplete) part.SetActive(!isComplete);
        // Undoes an earlier ShowProgressLabel(false); at the last level the label stays hidden
        // regardless.
        ShowProgressLabel(true);
    }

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
        // The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0. A
        // maximum of 0 counts as full, which also avoids dividing by it.
        slider?.Value = maxProgress > 0 && !isComplete ? (float)currentProgress / maxProgress : 1;
        progressLabel?.Text = $"{currentProgress} / {maxProgress}";
    }

    public void ShowProgressLabel(bool show) => progressLabel?.Object.SetActive(show && !isComplete);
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
