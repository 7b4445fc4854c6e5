/*
 * Gives the HUD tests a vocabulary for driving the running game: look up panels and jobs, finish
 * and claim jobs, play the tapping game, open parcels and walk to the summary of a chapter. Steps
 * that need a panel go through Await, which returns it once it is on top and has had time to
 * settle. Jobs can be claimed by clicking their card or directly on the stage, which is the
 * quicker way through a chapter. Nothing is cached here, so each property reads the game as it
 * stands at that moment.
 */
using System.Numerics;
using Engine.Core;
using Engine.Drawing;
using Tests.World;
using Vantor.Implementation;

namespace Tests.Hud;

/// <summary>The running game, with its jobs and the road to a chapter's end at hand.</summary>
public abstract class HudTest : WorldTest
{
    protected const string Drops = "shrd_currency_hard";

    protected static Vector2 Middle => new(Screen.Width / 2f, Screen.Height / 2f);
    /// <summary>
    /// Rows without an entity are left out, so the length is the number of jobs on show and not the
    /// number of row objects.
    /// </summary>
    protected static ActiveGoalView[] Rows => [.. PanelManager.Instance!.InChildren<ActiveGoalPanel>(inactive: true).Single().entityViews.Where(row => row.EntityOrNull is not null)];
    protected static MiniGameController Tapping => Panel<MiniGamePanel>().InChildren<MiniGameController>(inactive: true).Single();
    protected static MiniGameView TappingView => Panel<MiniGamePanel>().InChildren<MiniGameView>(inactive: true).Single();

    protected IGoal[] Jobs => [.. Game.Stage.activeGoals.OfType<IGoal>()];
    protected IUpgradeableCurrency[] AllCards => Game.Get<IEntityResolver>().ResolveAll<IUpgradeableCurrency>();

    protected static T Panel<T>() where T : Component, IPanel => PanelManager.Instance!.GetPanel<T>()!;

    /// <summary>Plays on until it has the player's attention and has come to rest.</summary>
    protected T Await<T>(double seconds = 10) where T : Component, IPanel
    {
        Game.WaitUntil(() => Game.TopPanel is T, seconds, typeof(T).Name);
        // The panel is on top before it has come to rest, and a click made too early could miss.
        // The cast below throws if another panel has taken its place meanwhile.
        Game.Play(0.7);
        return (T)Game.TopPanel!;
    }

    protected void Finish(IGoal job)
    {
        // Progress by the whole target fills the job whatever it had before, through the same
        // action service the game uses.
        var progress = Game.Get<IActionService>().Get<ProgressGoalStateAction>();
        progress.Initialize(job, job.targetProgression);
        Game.Get<IActionService>().Dispatch(progress, job);
    }

    protected GoalCompletePanel OpenCard(IGoal job)
    {
        Finish(job);
        // The list may lag behind the stage, and Single would throw while no row shows the job
        // yet.
        Game.WaitUntil(() => Rows.Any(row => row.Entity == job));
        Game.Click(Rows.Single(row => row.Entity == job).InChildren<PushButton>().Single());
        return Await<GoalCompletePanel>();
    }

    /// <summary>Finishes and claims jobs without the screen, one after another.</summary>
    protected void ClaimJobsUntil(Func<bool> done)
    {
        // Some jobs are cut to fit what the rooms earn.
        if (Echoes(Rooms[0]) == 0) Open(Rooms[0]);
        // The condition is asked before each claim, so nothing is claimed if it already holds.
        // Jobs is read afresh each round because a claim changes the list; if it runs empty first,
        // Jobs[0] throws.
        while (!done())
        {
            var job = Jobs[0];
            Finish(job);
            Game.Stage.ClaimGoal(job);
            Game.Frames(2);
            // A job that pays a parcel opens this panel, which would otherwise stay in front.
            if (Game.TopPanel is RewardsPanel) Game.Escape();
        }
        Game.ClearScreen();
    }

    protected void ReachTheEndOf(string stageId)
    {
        Game.StartAt(stageId);
        ClaimJobsUntil(() => Game.Stage.CanAscend);
    }

    protected void CastOff()
    {
        Game.Click("UI/Episode/CastOff");
        var question = Await<EndEpisodeConfirmationPanel>();
        // The question has a button at the same path, so the search is confined to its object.
        Game.Click("UI/Episode/CastOff", question.Object);
    }

    protected void StartTapping()
    {
        Await<MiniGamePanel>();
        Game.ClickAt(Middle);
        Game.WaitUntil(() => TappingView.InGameplay);
    }

    /// <summary>Presses and lets go between two frames.</summary>
    protected void Tap()
    {
        Game.Devices.MoveTo(Middle.X, Middle.Y);
        Game.Devices.Button(true);
        Game.Devices.Button(false);
    }

    protected void TapUntilTimeIsUp(double perSecond)
    {
        while (TappingView.IsRunning && Tapping.state == MiniGameState.gameplay)
        {
            Tap();
            // Four frames of a quarter interval make one interval: at 5 taps per second, 4 x 0.05
            // s = 0.2 s.
            Game.Frames(4, 0.25 / perSecond);
        }
    }

    /// <summary>Plays from the last tap to the closed hamper.</summary>
    protected void TakeTheHamper()
    {
        // If the round has already ended, there is no bonus to take and only the rewards are
        // awaited.
        if (TappingView.IsRunning)
        {
            Game.Play(0.2);
            Game.ClickAt(Middle);
            Await<MiniGameBonusPopupPanel>();
            Game.Picture("bonus");
            Game.Click("UI/MiniGameBonusPopup/Take");
            Game.Play(1.5);
            Game.Picture($"away-{Game.Content.currentStageId}");
            Game.ClickAt(Middle);
        }
        Await<RewardsPanel>();
    }

    /// <returns>All that was written on each card.</returns>
    protected List<string[]> DealAllCards()
    {
        var view = Await<RewardsPanel>().InChildren<RewardView>().Single();
        var cards = new List<string[]>();
        while (view.CardsLeft > 0)
        {
            var left = view.CardsLeft;
            Game.ClickAt(Middle);
            Game.Play(1.2);
            // One click must deal exactly one card, or the words read below would belong to the
            // wrong one.
            Assert.Equal(left - 1, view.CardsLeft);
            cards.Add(Words(view.InChildren<PayoutCard>().Single()));
            Game.Picture($"reveal-{Game.Content.currentStageId}-{cards.Count}");
        }
        Game.Click("UI/RewardsPanel/Done");
        return cards;
    }

    /// <summary>Greets the newcomers and reads past their stories.</summary>
    protected EndEpisodePanel GoOnToTheSummary()
    {
        // The limit of 200 steps of 0.3 s gives up after about a minute of play instead of
        // hanging.
        for (var steps = 0; Game.TopPanel is not EndEpisodePanel; steps++)
        {
            Assert.True(steps < 200, "The chapter's last panel does not come.");
            if (Game.TopPanel is StorySequencePanel story) story.HandleNextFrameClicked();
            else if (Game.CanClick("UI/ObtainedPanel/Welcome")) Game.Click("UI/ObtainedPanel/Welcome");
            Game.Play(0.3);
        }
        return Await<EndEpisodePanel>();
    }

    /// <summary>
    /// Several payouts of one currency are added up, and a currency without any gives 0.
    /// </summary>
    protected double Held(string currency) =>
        Game.Get<IRewardService>().AscensionPayoutRewards!.Where(payout => payout.currencyId == currency).Sum(payout => payout.currencyAmount);
}
