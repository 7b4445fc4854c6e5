/*
 * Checks how Container binds, resolves, injects and removes. Each test makes its bindings on a
 * fresh container, ending them with Conclude, and then looks at the identity of what it resolves,
 * at the number of injections that Tool counted, or at the log texts that Reports collected. Tool
 * asks for ITool during its own injection, which brings the case of a class that depends on
 * itself.
 */
using Engine.Core;
using Vantor.IoC;

namespace Tests.Kernel;

public class ContainerTests
{
    interface ITool;

    sealed class Tool : ITool, IInjectable
    {
        public int Injections;
        public ITool? Self;
        public void Inject(IResolver resolver)
        {
            Injections++;
            // The question comes first because several tests bind Tool without binding ITool, and
            // a failed resolve would write to the log.
            if (resolver.CanResolve<ITool>()) Self = resolver.Resolve<ITool>();
        }
    }

    readonly Container container = new();

    /// <summary>
    /// Returns the texts logged while act runs. Both uses of Note make equal delegates, so the
    /// removal finds the handler that was added.
    /// </summary>
    static string[] Reports(Action act)
    {
        // The log is shared by all tests, so each looks for its own texts.
        var lines = new List<string>();
        void Note(LogLine line) => lines.Add(line.Text);
        Log.Written += Note;
        act();
        Log.Written -= Note;
        return [.. lines];
    }

    [Fact]
    public void A_new_container_knows_only_itself()
    {
        Assert.Same(container, container.Resolve<IResolver>());
        Assert.Same(container, container.Resolve<IBinder>());
        // Resolving goes by the exact contract: IResolver and IBinder are bound to the container,
        // IContainer is not.
        Assert.False(container.CanResolve<IContainer>());
    }

    [Fact]
    public void A_class_bound_to_itself_is_new_at_every_resolve()
    {
        container.Bind<Tool>().Conclude();
        var first = container.Resolve<Tool>();
        Assert.NotSame(first, container.Resolve<Tool>());
        Assert.Equal(1, first.Injections);
    }

    [Fact]
    public void A_singleton_that_needs_itself_gets_itself_and_is_injected_once()
    {
        container.Bind<ITool>().To<Tool>().AsSingleton().Conclude();
        var tool = (Tool)container.Resolve<ITool>();
        // The instance has to be known to the container before its Inject runs. Otherwise the
        // resolve in there would create another Tool, which would ask again, without end.
        Assert.Same(tool, tool.Self);
        Assert.Same(tool, container.Resolve<ITool>());
        Assert.Equal(1, tool.Injections);
    }

    [Fact]
    public void An_instance_is_injected_at_every_resolve_unless_it_is_kept()
    {
        var loose = new Tool();
        var kept = new Tool();
        container.Bind<Tool>().ToInstance(loose).ToId("loose").Conclude();
        var provider = container.Bind<Tool>().ToInstance(kept).ToId("kept").AsCached().Conclude().provider;
        // Shares the provider of the kept instance under a second contract, so the cache is shared
        // as well.
        container.Bind<IInjectable>().FromProvider(provider).ToId("kept").Conclude();
        for (var i = 0; i < 3; i++)
        {
            container.Resolve<Tool>("loose");
            container.Resolve<Tool>("kept");
            container.Resolve<IInjectable>("kept");
        }
        // The loose tool is injected at each of its three resolves. The kept one is resolved six
        // times through two contracts and injected once.
        Assert.Equal((3, 1), (loose.Injections, kept.Injections));
    }

    [Fact]
    public void A_singleton_takes_the_place_of_all_others_of_its_type()
    {
        container.Bind<ITool>().To<Tool>().ToId("a").Conclude();
        container.Bind<ITool>().To<Tool>().ToId("b").Conclude();
        var tool = new Tool();
        container.Bind<ITool>().ToInstance(tool).AsSingleton().Conclude();
        // The singleton has no id, yet it removes the bindings under "a" and "b" too.
        Assert.False(container.CanResolve<ITool>("a") || container.CanResolve<ITool>("b"));
        Assert.Same(tool, container.Resolve<ITool>());
    }

    [Fact]
    public void The_first_binding_of_an_id_stays()
    {
        LoggedErrors.Expect("already exists");
        var (first, second) = (new Tool(), new Tool());
        container.Bind<Tool>().ToInstance(first).ToId("5").Conclude();
        // The number 5 and the text "5" are the same id, so this binding is refused and the first
        // one stays.
        var reports = Reports(() => container.Bind<Tool>().ToInstance(second).ToId(5).Conclude());
        Assert.Contains(reports, line => line.Contains("already exists in the"));
        Assert.Same(first, container.Resolve<Tool>(5));
        Assert.True(container.Unbind<Tool>("5"));
        // The second removal finds nothing, so the refused binding was not kept behind the first.
        Assert.False(container.Unbind<Tool>("5"));
    }

    [Fact]
    public void What_is_missing_is_logged_and_null()
    {
        LoggedErrors.Expect("does not exist");
        container.Bind<Tool>().ToId("y").Conclude();
        Tool?[] tools = [];
        // The result has one place for each id in the order asked, with null where a binding is
        // missing. It is assigned from inside the lambda because Reports takes an action without a
        // result.
        var reports = Reports(() => tools = container.ResolveAll<Tool>(["x", "y"]));
        Assert.Null(tools[0]);
        Assert.NotNull(tools[1]);
        Assert.Single(reports, line => line.Contains("Binding of type <b>Tool</b> with id <b>x</b> does not exist in the Container."));
    }

    [Fact]
    public void A_contract_without_provider_is_bound_and_gives_null()
    {
        LoggedErrors.Expect("without a <b>IProvider</b>");
        container.Bind<ITool>().Conclude();
        Assert.True(container.CanResolve<ITool>());
        Assert.Null(container.Resolve<ITool>());
        // A lifetime needs a provider to apply to, so this throws before Conclude is reached.
        Assert.Throws<BindingException>(() => container.Bind<ITool>().AsSingleton());
    }

    [Fact]
    public void All_come_in_the_order_in_which_they_were_bound_also_after_removals()
    {
        Tool[] tools = [new(), new(), new(), new()];
        for (var i = 0; i < 3; i++) container.Bind<Tool>().ToInstance(tools[i]).ToId(i).Conclude();
        container.Unbind<Tool>(0);
        container.Bind<Tool>().ToInstance(tools[3]).Conclude();
        container.Bind<Tool>().ToInstance(tools[0]).ToId(0).Conclude();
        // Removing 0 does not leave a gap that a later binding fills: 0, 1, 2 becomes 1, 2, then 3
        // and the new 0 are added at the end.
        Assert.Equal([tools[1], tools[2], tools[3], tools[0]], container.ResolveAll<Tool>());
        Assert.Equal([tools[2]], container.ResolveAll<Tool>(tool => tool == tools[2]));
    }
}
