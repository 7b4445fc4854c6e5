using Engine.Core;
using Nerith.Offers;

namespace Tests.Offers;

/// <summary>The running game, to which a test can add offers of its own.</summary>
public abstract class OfferTest : Hud.HudTest
{
    protected IOfferService Service => Game.Get<IOfferService>();
    protected DateTime Now => Game.Get<ITimerService>().gameTime;
    protected string[] OnSale => [.. Service.GetPurchasableOffersForContentOrderedByTriggerTime().Select(offer => offer.instanceId)];
    protected static OfferAreaItem[] Keys => Scenes.FindAll<OfferAreaItem>();

    protected IOffer Offer(string id) => Game.Container.Resolve<IOffer>(id)!;

    /// <param name="fields">The fields as in a sheet of records, with ' for ".</param>
    protected static T Record<T>(string id, string fields) => RecordJson.Read<T>($"{{'_id':'{id}',{fields}}}".Replace('\'', '"'))!;

    /// <summary>The offer costs 10 Drops, and has no look.</summary>
    protected static GameCurrencyOfferData OfferRecord(string id, string condition, string time = "'_offerDuration':2", string rewards = "'shrd_reward_hard_002'")
    {
        LoggedErrors.Expect("No look of the offer " + id);
        return Record<GameCurrencyOfferData>(id, $"'_activationConditionId':'{condition}','_gameCurrencyId':'{Drops}','_cost':10,'_rewardIds':[{rewards}],{time}");
    }

    protected static TimedOfferOfferConditionData At(string id, DateTime time) => Record<TimedOfferOfferConditionData>(id, $"'_activationDateTime':'{time:O}'");

    /// <summary>The records stay through all loads, as shared ones do.</summary>
    protected void Load(params IStaticData[] records) => Game.Get<IDataLoaderService>().LoadData(records);

    protected void NextStage()
    {
        QvPlayerPrefs.SetInt(Utils.Prefs.LevelCompletedKey, Game.Content.currentStageIndex + 1);
        Game.Get<IStartup>().SwitchStage();
        Game.WaitForLoad();
    }

    /// <summary>Closes whatever comes first.</summary>
    protected T GoOnTo<T>() where T : Component, IPanel
    {
        for (var steps = 0; Game.TopPanel is not T; steps++)
        {
            Assert.True(steps < 100, $"{typeof(T).Name} does not come.");
            if (Game.TopPanel is StorySequencePanel story) story.HandleNextFrameClicked();
            else
            {
                // Otherwise the same newcomer would be announced again.
                if (Game.TopPanel is CurrencyObtainedPanel) CharacterIntroductionManager.Instance!.DequeueCurrency();
                Game.TopPanel?.Close();
            }
            Game.TryWait(() => Game.TopPanel is T, 0.4);
        }
        return Await<T>();
    }

    protected void AssertNothingOpens() => Assert.False(Game.TryWait(() => Game.TopPanel is not null, 1), $"{Game.TopPanel}");
}
