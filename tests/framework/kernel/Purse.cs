/*
 * Gives the tests a small saved record with an amount and a list of coins. Load builds a container
 * with the three services that the record needs and injects it, and each setter changes its field
 * and then calls Save.
 */
using Engine.Core;
using Vantor.Framework;
using Vantor.Implementation;
using Vantor.IoC;

namespace Tests.Kernel;

/// <summary>A saved record, standing for any of the game's.</summary>
sealed class Purse : BaseSavedData
{
    /// <summary>
    /// The name appears as "_amount" in the JSON that other tests write and search for, so renaming
    /// it breaks them.
    /// </summary>
    [Data] double _amount = 5;
    [Data] string[] _coins = [];

    Purse() { }
    Purse(string savedId) : base(savedId) { }

    /// <summary>Gives a purse as the container would: injected, and read from the store.</summary>
    public static Purse Load(ISerializer store, ITimerService clock, string savedId = "purse")
    {
        var container = new Container();
        container.Bind<IEngineEventListener>().ToInstance(new NoFrames()).AsSingleton().Conclude();
        container.Bind<ISerializer>().ToInstance(store).AsSingleton().Conclude();
        container.Bind<ITimerService>().ToInstance(clock).AsSingleton().Conclude();
        var purse = new Purse(savedId);
        purse.Inject(container);
        return purse;
    }

    public double Amount
    {
        get => _amount;
        set
        {
            _amount = value;
            Save();
        }
    }

    public string Coin
    {
        set
        {
            // Builds a new array with the coin at the end and leaves the old one unchanged.
            _coins = [.. _coins, value];
            Save();
        }
    }

    public override void Reset()
    {
        // Repeats the starting values of the fields, so both places have to change together.
        _amount = 5;
        _coins = [];
        base.Reset();
    }

    sealed class NoFrames : IEngineEventListener
    {
        /// <summary>
        /// The empty accessors drop every handler, so no frame or pause ever reaches the record.
        /// </summary>
        public event OnApplicationPauseHandler? OnApplicationPaused { add { } remove { } }
        public event OnUpdateHandler? OnUpdate { add { } remove { } }
    }
}
