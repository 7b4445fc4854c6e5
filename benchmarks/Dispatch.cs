/*
 * Compares the time that ActionService and the toolkit's messenger take to tell eight listeners of
 * one action. Run subscribes the listeners to both, sends once to check the count in heard, and
 * only then measures. At the end it prints the bytes that the bus allocates.
 */
using CommunityToolkit.Mvvm.Messaging;
using Vantor.Framework;
using Vantor.Implementation;

namespace Benchmarks;

/// <summary>Tells eight listeners of two types, global ones and those of a target, by priority.</summary>
public static class Dispatch
{
    class Notice : BaseAction;

    sealed class Special : Notice
    {
        /// <summary>
        /// Lists both types, so that listeners of Notice hear a Special too.
        /// </summary>
        public Special() => _typesToDispatchAs = [typeof(Special), typeof(Notice)];
    }

    static int heard;

    public static void Run()
    {
        IActionService bus = new ActionService();
        var target = new object();
        // Two rounds of four subscriptions make the eight listeners; the rounds differ in
        // priority, 500 and 501.
        for (var i = 0; i < 2; i++)
        {
            bus.Subscribe<Special>(_ => heard++, 500 + i);
            bus.Subscribe<Notice>(_ => heard++, 500 + i);
            bus.Subscribe<Special>(_ => heard++, target, 500 + i);
            bus.Subscribe<Notice>(_ => heard++, target, 500 + i);
        }
        IMessenger messenger = new StrongReferenceMessenger();
        for (var i = 0; i < 8; i++) messenger.Register<Special>(new object(), (_, _) => heard++);

        var action = new Special();
        heard = 0;
        bus.Dispatch(action, target);
        messenger.Send(action);
        // Eight from the bus and eight from the messenger. Fewer would mean that the two don't do
        // the same work, and the times couldn't be compared.
        if (heard != 16) throw new InvalidOperationException($"{heard} listeners heard it, not 16");

        const int times = 1000;
        Measure.Compare("dispatch",
            () => { for (var i = 0; i < times; i++) bus.Dispatch(action, target); }, "CommunityToolkit.Mvvm",
            () => { for (var i = 0; i < times; i++) messenger.Send(action); }, times);

        // Counts this thread only. The action is used again, so making it isn't in the number.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++) bus.Dispatch(action, target);
        Console.WriteLine($"dispatch: {GC.GetAllocatedBytesForCurrentThread() - before} bytes allocated in {times} dispatches");
    }
}
