using Engine.Core;
using Platform;
using Vantor.Framework;
using Vantor.IoC;

namespace MakeDo;

/// <summary>Hands the server's time to the game clock, where no backend does.</summary>
public sealed class ServerClock : Component, IInjectable
{
    public void Inject(IResolver resolver)
    {
        var clock = resolver.Resolve<ITimerService>();
        clock.InitializeServerTime(ServerTime.Current.Now, Clock.RealNow);
        clock.ForceUpdateServerTime();
    }
}
