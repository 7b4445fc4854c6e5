using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using Platform;

namespace Tests;

public class StaticEventTests : GameTest
{
    const BindingFlags Declared = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The host empties plain events by itself. One with accessors of its own needs a [BeforeFirstScene] method that does.</summary>
    [Fact]
    public void A_new_host_starts_with_no_listener_left_on_a_static_event()
    {
        Type[] known = [typeof(Host), typeof(IAction), typeof(LocalBackend), typeof(Utils)];
        var events = known.Select(t => t.Assembly).Distinct().SelectMany(a => a.GetTypes()).SelectMany(t => t.GetEvents(Declared)).ToList();
        // Each closed form of a generic class has listeners of its own, and nobody can find them all.
        Assert.DoesNotContain(events, e => e.DeclaringType!.ContainsGenericParameters);

        var listeners = events.ToDictionary(e => $"{e.DeclaringType!.Name}.{e.Name}", Listen);
        Assert.Contains("PanelManager.onPanelShown", listeners.Keys);
        Restart();
        GC.Collect();
        Assert.Empty(listeners.Where(l => l.Value.IsAlive).Select(l => l.Key));
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Listen(EventInfo to)
    {
        var signature = to.EventHandlerType!.GetMethod("Invoke")!;
        var parameters = signature.GetParameters().Select(p => Expression.Parameter(p.ParameterType));
        var listener = Expression.Lambda(to.EventHandlerType, Expression.Default(signature.ReturnType), parameters).Compile();
        to.AddMethod!.Invoke(null, [listener]);
        return new(listener);
    }
}
