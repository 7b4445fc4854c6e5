/*
 * Fills the popup that lists what raises a room's earnings: its picture and crew, its level, its
 * facts and a scrolling list of bonuses. Configure asks the modifier service for the cards that
 * affect the room, and PopulateModifiers turns the obtained ones and their costumes into pooled
 * rows through AddRows and TakeRow. The row count left in numberOfPopulatedModifiers sets the
 * list's height and the scroll limit, which ScrollBy and HandleFrame read afterwards.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Nerith;

public class GeneratorDetailsPopupView : NerithEntityView<IGeneratorEntity>
{
    const int RowsInSight = 5;
    const double ScrollSeconds = 0.18;

    [Data] RoomPicture picture;
    [Data] RoomFacts facts;
    [Data] Label headingText, levelText;
    [Data] PoolerModel modifierPoolerModel;
    [Data] PoolerController modifierPoolerController;
    [Data] ScrollView modifierList;
    /// <summary>The height of a row, with the gap below it.</summary>
    [Data] float rowHeight = 128;
    [Data] PushButton upButton, downButton;
    /// <summary>Stands in for the list while nobody helps.</summary>
    [Data] SceneObject nobodyHelps;
    /// <summary>Cards with one of these tags are listed, but not their bonuses of the excluded groups.</summary>
    [Data] string[] _targetCurrencyTags = [], _modifierTagsToExclude = [];

    ITagService _tagService;
    ICostumeService _costumeService;
    IDataResolver _dataResolver;
    IModifierService _modifierService;
    ICurrencyService _currencyService;
    int numberOfPopulatedModifiers;

    /// <summary>
    /// Zero while the rows fit. Seven rows of 128 with five in sight give (7 - 5) * 128 = 256.
    /// </summary>
    float FarthestScroll => Math.Max(0, numberOfPopulatedModifiers - RowsInSight) * rowHeight;
    float Scrolled => modifierList.Content!.AnchoredPosition.Y;

    protected override void OnInject(IResolver resolver)
    {
        base.OnInject(resolver);
        _tagService = resolver.Resolve<ITagService>();
        _costumeService = resolver.Resolve<ICostumeService>();
        _dataResolver = resolver.Resolve<IDataResolver>();
        _modifierService = resolver.Resolve<IModifierService>();
        _currencyService = resolver.Resolve<ICurrencyService>();
    }

    protected override void Initialise()
    {
        upButton.onClickActions.Add(() => ScrollBy(-1));
        downButton.onClickActions.Add(() => ScrollBy(1));
    }

    public void Configure(IGeneratorEntity generator)
    {
        // The room has to be set before PopulateModifiers runs, since AddRows compares each bonus
        // with the room in Entity.
        _entity = generator;
        var id = generator.modifiableData.modifiableId;
        var cards = _modifierService.GetModifiersAffectingModifiable(generator).OfType<IUpgradeableCurrency>().ToArray();
        // The first obtained character whose room is this one; without such a card the picture
        // gets no crew.
        var keeper = Array.Find(cards, card => card.IsCharacter() && card.obtained && card.RoomId() == id);

        picture.Show(id, _currencyService);
        picture.ShowCrew(keeper is null ? null : _costumeService.GetCostumeCurrencyUIData(keeper.instanceId), isAboard: true);
        levelText.Text = $"Lvl {Array.Find(cards, card => card.IsGenerator())?.GetDisplayLevel() ?? 1}";
        headingText.Text = CardTexts.Fill("UI/GeneratorDetailsPopup/Heading", QvTranslation.EntityIdToName(id));
        facts.Show(generator);
        PopulateModifiers(cards);
    }

    void PopulateModifiers(IUpgradeableCurrency[] cards)
    {
        // Rows of the room shown before go back first, so they can be reused and don't stay in the
        // list.
        modifierPoolerController.ReturnAllToPool();
        numberOfPopulatedModifiers = 0;
        foreach (var card in cards.Where(card => card.obtained && _tagService.ContainsAnyTags(card.tagDatas, _targetCurrencyTags)))
        {
            AddRows(card);
            // Obtained costumes count whether worn or not, and their rows follow their
            // character's.
            foreach (var costume in _costumeService.GetCostumeCurrenciesForCharacter(card.upgradeableId).Where(costume => costume.obtained))
                AddRows(costume);
        }

        nobodyHelps.SetActive(numberOfPopulatedModifiers == 0);
        upButton.Object.Parent!.SetActive(FarthestScroll > 0);
        var list = modifierList.RectTransform;
        list.SizeDelta = list.SizeDelta with { Y = Math.Min(numberOfPopulatedModifiers, RowsInSight) * rowHeight };
        modifierList.Content!.AnchoredPosition = Vector2.Zero;
    }

    void AddRows(IUpgradeableCurrency giver)
    {
        foreach (var data in giver.modifierDataCollection.modifierDatas)
        {
            if (_modifierTagsToExclude.Contains(data.modifierGroupId)) continue;
            if (!data.affectAll && data.modifiableId != Entity.modifiableData.modifiableId) continue;
            var row = TakeRow();
            row.Get<TrainingSimulationModifierDataView>()!.SetUpView(giver, data, _dataResolver.Resolve<IModifierGroupData>(data.modifierGroupId),
                CardTexts.Number(data.GetAmount(giver.modifierDataIndex)), CardTexts.Number(data.GetAmount(giver.modifierDataIndex + 1)));
            // The index is the count before this row, so rows keep the order in which they were
            // added, from 0.
            row.SiblingIndex = numberOfPopulatedModifiers++;
        }
    }

    /// <summary>The pool grows, so that nobody who helps goes unnamed.</summary>
    SceneObject TakeRow()
    {
        if (modifierPoolerModel.ObjectPool.Count == 0)
            modifierPoolerModel.ObjectPool.Enqueue(Clone(modifierPoolerModel.Pooler.objectTemplate!, modifierPoolerModel.Object));
        return modifierPoolerController.SpawnObjectFromPool()!;
    }

    void ScrollBy(int rows)
    {
        // Ends a running scroll first, so that Scrolled is read at its goal: two quick clicks then
        // move two rows.
        Tween.Complete(modifierList.Content!);
        modifierList.Velocity = Vector2.Zero;
        // Snaps to whole rows: from 300 with rows of 128, one row down is round(2.34) + 1 = 3
        // rows, or 384, unless FarthestScroll is less.
        modifierList.Content!.TweenAnchoredY(Math.Clamp((MathF.Round(Scrolled / rowHeight) + rows) * rowHeight, 0, FarthestScroll), ScrollSeconds);
    }

    // The list can also be dragged.
    protected override void HandleFrame()
    {
        // The margin of 1 keeps a button off when the position stops a fraction short of the end.
        upButton.Interactable = Scrolled > 1;
        downButton.Interactable = Scrolled < FarthestScroll - 1;
    }
}
