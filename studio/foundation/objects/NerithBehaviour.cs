using Engine.Core;

/// <summary>Base of the game's components: <see cref="Initialise"/> when it wakes, <see cref="Deinitialise"/> when it goes.</summary>
/// <remarks><see cref="Register"/> and <see cref="Deregister"/> decide whether the two run at all.</remarks>
public abstract class NerithBehaviour : Component
{
    protected override void HandleWake() => Register();
    protected override void HandleDestroy() => Deregister();

    protected virtual void Register() => Initialise();
    protected virtual void Deregister() => Deinitialise();
    protected virtual void Initialise() { }
    protected virtual void Deinitialise() { }
}
