using Vantor.Framework;
using Vantor.Implementation;

namespace Tests.Economy;

public class ModifierServiceTests
{
    sealed class Source(params ModifierData[] entries) : IModifier, IModifierDataCollection
    {
        public string id => "source";
        public string modifierId => id;
        public bool canBeApplied => true;
        public int modifierDataIndex => 0;
        public IModifierDataCollection modifierDataCollection => this;
        public IModifierData[] modifierDatas => entries;
    }

    class Target(string id) : IModifiable, IModifiableData
    {
        public string modifiableId => id;
        public IModifiableData modifiableData => this;
    }

    sealed class OtherTarget(string id) : Target(id);

    sealed class Formula(string group, Type type) : ModifierService.DummyModifierFormula
    {
        public override bool IncludeModifier(IModifier modifier) => modifier.modifierDataCollection.modifierDatas.Any(entry => entry.modifierGroupId == group);
        public override bool AffectModifiableType(Type modifiableType) => type.IsAssignableFrom(modifiableType);
    }

    /// <summary>Boosts come and go in any order, and the cache answers as if it had looked at everything anew.</summary>
    [Fact]
    public void The_files_always_follow_the_rule()
    {
        var random = new Random(5);
        var cache = new ModifierCache();
        string[] ids = ["x", "y", "z"], groups = ["A", "B"];
        object[] everything =
        [
            .. Enumerable.Range(0, 8).Select(i => new Source([.. Enumerable.Range(0, 1 + i % 2).Select(_ =>
                new ModifierData(random.Next(4) == 0, ids[random.Next(3)], groups[random.Next(2)], 1))])),
            .. ids.Select(id => new Target(id)), .. ids.Select(id => new OtherTarget(id)),
            new Formula("A", typeof(Target)), new Formula("B", typeof(OtherTarget)), new Formula("C", typeof(Target)),
        ];
        var present = new HashSet<object>();
        for (var step = 0; step < 600; step++)
        {
            var item = everything[random.Next(everything.Length)];
            var comes = random.Next(2) == 0;
            if (comes) present.Add(item);
            else present.Remove(item);
            switch (item)
            {
                case IModifier modifier when comes: cache.RegisterModifier(modifier); break;
                case IModifier modifier: cache.UnregisterModifier(modifier); break;
                case IModifiable modifiable when comes: cache.RegisterModifiable(modifiable); break;
                case IModifiable modifiable: cache.UnregisterModifiable(modifiable); break;
                case IModifierFormula formula when comes: cache.RegisterModifierFormula(formula); break;
                case IModifierFormula formula: cache.UnRegisterModifierFormula(formula); break;
            }

            foreach (var formula in everything.OfType<IModifierFormula>())
                foreach (var modifiable in everything.OfType<Target>())
                {
                    bool Expected(IModifier modifier) => present.Contains(modifier) && present.Contains(modifiable) && present.Contains(formula)
                        && formula.IncludeModifier(modifier) && formula.AffectModifiableType(modifiable.GetType())
                        && modifier.modifierDataCollection.modifierDatas.Any(entry => entry.affectAll || entry.modifiableId == modifiable.modifiableId);

                    Assert.Equal(everything.OfType<IModifier>().Where(Expected).ToHashSet(), cache.GetModifiersAffectingModifiable(modifiable, formula).ToHashSet());
                    foreach (var modifier in everything.OfType<IModifier>())
                        Assert.Equal(Expected(modifier), cache.GetModifiablesAffectedByModifier(modifier, formula).Contains(modifiable));
                }
        }
    }

    [Fact]
    public void Excluded_modifiers_and_missing_formulas_change_nothing()
    {
        using var workshop = new Workshop();
        var service = workshop.Get<IModifierService>();
        var room = workshop.Generator();
        var boost = workshop.TimedBoost(Workshop.Boost);
        boost.Activate();

        double Payout(params IModifier[] excluded)
        {
            var value = 10.0;
            service.ApplyModifiers<GeneratorPayoutModifierFormula>(room, ref value, excluded);
            return value;
        }

        Assert.Equal((20, 10), (Payout(), Payout(boost)));
        var power = 3.0;
        service.ApplyModifiers<AscensionPowerModifierFormula>(room, ref power);
        Assert.Equal(3, power);
    }

    [Fact]
    public void A_second_formula_of_a_kind_neither_replaces_the_first_nor_takes_it_away()
    {
        LoggedErrors.Expect("already exists");
        using var workshop = new Workshop();
        var service = (ModifierService)workshop.Get<IModifierService>();
        var first = service.GetModifierFormula(typeof(GeneratorPayoutModifierFormula));
        var second = new GeneratorPayoutModifierFormulaData("second", "base * 100");
        workshop.Get<IDataLoaderService>().LoadData(second);
        Assert.Same(first, service.GetModifierFormula(typeof(GeneratorPayoutModifierFormula)));
        workshop.Get<IDataLoaderService>().ClearData(second);
        Assert.Same(first, service.GetModifierFormula(typeof(GeneratorPayoutModifierFormula)));
    }
}
