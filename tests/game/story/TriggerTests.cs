/*
 * Arms one plot point trigger per case, tells the bus of an action and checks whether the trigger
 * fired. The test class is itself the plot point service, so a trigger that is met calls
 * ActivatePlotPoint here and raises the counter. Arm has to come before the action is sent, since
 * only a subscribed condition hears it. xUnit builds a new instance for each case, so the counter
 * starts at 0.
 */
using Engine.Core;
using Nerith.Scripts.StorySequence.ActivationConditions.UpgradeGenerator;
using Vantor.Implementation;

namespace Tests.Story;

/// <summary>The triggers that no story of the game uses yet; the others are played.</summary>
public class TriggerTests : GameTest, IPlotPointService
{
    readonly Services services = new();
    int fired;

    /// <summary>
    /// The service and the data are bound before the injection that may ask for them, the data
    /// under its concrete type and its own id. Subscribing comes last, when the condition has what
    /// it needs to answer an action.
    /// </summary>
    void Arm(BasePlotPointActivationConditionData data)
    {
        services.Container.Bind<IPlotPointService>().ToInstance(this).Conclude();
        services.Container.Bind(data.GetType()).ToInstance(data).ToId(data.id).Conclude();
        var condition = data.CreateCondition();
        services.Inject(condition);
        condition.Subscribe();
    }

    /// <summary>
    /// The first number is the count after the purchase. With a mark of 10, buying 5 to reach 13
    /// starts from 8 and crosses it, while buying 3 starts from 10, where the mark was already met.
    /// </summary>
    [Theory, InlineData(9, 1, 0), InlineData(10, 1, 1), InlineData(13, 5, 1), InlineData(13, 3, 0)]
    public void Units_count_when_one_purchase_crosses_the_number(int after, int bought, int expected)
    {
        Arm(new IncrementGeneratorUnitActivationConditionData("ten", "galley", 10));
        var saved = Fake.Of<IGeneratorEntitySavedData>(("generatorUnit", after));
        services.Bus.Dispatch(new Purchase(Fake.Of<IGeneratorEntity>(("staticDataId", "galley"), ("generatorEntitySavedData", saved)), bought));
        Assert.Equal(expected, fired);
    }

    [Theory]
    [InlineData("GenericDialoguePanel", "OnHide", "marks", 1)]
    [InlineData("GenericDialoguePanel", "OnHide", "swaps", 0)]
    [InlineData("GenericDialoguePanel", "OnShow", "marks", 0)]
    [InlineData("Panel", "OnHide", "marks", 0)]
    public void An_explanation_counts_by_its_panel_its_action_and_its_id(string panel, string action, string explainer, int expected)
    {
        Arm(new GenericDialoguePanelActionActivationConditionData("read", panel, action, explainer));
        var shown = new SceneObject { Active = false }.Add<GenericDialoguePanel>();
        // The action told is the same in all cases; the armed trigger varies. Each case that
        // expects 0 differs from the matching one in a single value.
        services.Tell<GenericDialoguePanelAction>(told => (told.PanelReference, told.PanelActionId, told.ExplainerId) = (shown, "OnHide", "marks"));
        Assert.Equal(expected, fired);
    }

    /// <summary>
    /// The action never carries a panel. That is accepted if it does not ask for validation, but a
    /// missing manager is not accepted even then.
    /// </summary>
    [Theory, InlineData(true, false, 1), InlineData(true, true, 0), InlineData(false, false, 0)]
    public void The_manager_needs_a_panel_only_when_it_says_so(bool hasManager, bool validates, int expected)
    {
        Arm(new PanelManagerActionActivationConditionData("cleared", "Panel", "OnClear"));
        var manager = hasManager ? new SceneObject { Active = false }.Add<PanelManager>() : null;
        services.Tell<PanelManagerAction>(told => (told.PanelManagerReference, told.ValidatePanel, told.PanelActionId) = (manager, validates, "OnClear"));
        Assert.Equal(expected, fired);
    }

    [Fact]
    public void A_panel_that_knows_no_explanation_never_meets_the_trigger_that_asks_it()
    {
        Arm(new ReflectiveGenericDialoguePanelActionActivationConditionData("read", "Panel", "OnHide", "marks"));
        // Panel name and action id both match, so the explanation id is the one thing that can
        // keep the trigger from firing.
        services.Tell<PanelAction>(told => (told.PanelReference, told.PanelActionId) = (new SceneObject { Active = false }.Add<Panel>(), "OnHide"));
        Assert.Equal(0, fired);
    }

    void IPlotPointService.ActivatePlotPoint(IPlotPointActivationCondition activationCondition) => fired++;
    void IPlotPointService.LoadPlotPoints() { }
    void IService.Initialize(Action<IService>? onInitialized) { }
    void IService.Cleanup() { }

    /// <summary>Tells of a purchase as if it had been applied.</summary>
    sealed class Purchase : IncrementGeneratorUnitStateAction
    {
        public Purchase(IGeneratorEntity room, int units)
        {
            // Makes the bus deliver this under the base type, which the trigger listens for, and
            // not under the private test type.
            _typesToDispatchAs = [typeof(IncrementGeneratorUnitStateAction)];
            Initialize(room, units);
        }

        /// <summary>
        /// Empty because the saved data given by the test already holds the count after the
        /// purchase.
        /// </summary>
        public override void Apply() { }
    }
}
