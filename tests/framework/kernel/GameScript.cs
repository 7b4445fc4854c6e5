/*
 * Plays a fixed course of the game for the save safety tests and calls pass at the points where a
 * save is due. The game runs on PassingStore, which hands reading, marking and deleting on to the
 * real store but turns the game's own saves into calls of pass. StateOf then gives the disk's
 * state without the text that differs between runs.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Vantor.Framework;
using Vantor.Implementation;
using static Tests.SmallShip;

namespace Tests.Kernel;

/// <summary>The real game: 50 purchases, an automation, a claim and a stage advance.</summary>
sealed partial class GameScript : SaveSafetyTests.IScript
{
    public void Play(SimpleJsonSerializer store, SimulatedDisk disk, Action pass)
    {
        using var game = new TestGame(disk, new PassingStore(store, pass));
        game.Gain(Soft, 1000);
        var room = game.Get<IGeneratorEntity>("mg_stage1_room1_entity");
        room.Buy();
        // Starts at 1 because Buy made the first purchase. The 49 steps bring it to 50, with a
        // pass after every fifth, from 5 to 45.
        for (var i = 1; i < 50; i++)
        {
            room.IncrementGeneratorUnit(1);
            if (i % 5 == 0)
                pass();
        }
        room.Automate();
        pass();
        game.Stage.ClaimGoal(game.Stage.activeGoals[0]!);
        pass();
        game.Content.EndAscension(0);
        pass();
    }

    // The computer's date, which no test holds, and a stage that was left: its record may be gone or blank.
    [GeneratedRegex("\"_dateObtained\":\\d+|.*\"_hasStarted\":false,\"_activeGoalIndices\".*")]
    private static partial Regex Varying();

    /// <summary>
    /// The second pattern empties a whole line, as the dot stops at a line end, so the double line
    /// break left behind is closed up.
    /// </summary>
    public string StateOf(SimulatedDisk disk) => Varying().Replace(disk.State, "").Replace("\n\n", "\n");

    /// <summary>The game's own passes are passes of the script.</summary>
    sealed class PassingStore(SimpleJsonSerializer store, Action pass) : ISerializer
    {
        public bool hasDirtyData => store.hasDirtyData;
        public ISavedData[] dirtyData => store.dirtyData;
        public bool isWriting => store.isWriting;
        public void MarkDirty<T>(string savedId, T savedData) where T : class, ISavedData => store.MarkDirty(savedId, savedData);
        public void SerializeDirty() => pass();
        /// <summary>
        /// Does nothing, so a wait that the game asks for does not reach the store.
        /// </summary>
        public void WaitForWrites() { }
        public bool Deserialize<T>(string savedId, [NotNullWhen(true)] out T? savedData) where T : class, ISavedData => store.Deserialize(savedId, out savedData);
        public bool Deserialize(string savedId, Type type, [NotNullWhen(true)] out ISavedData? savedData) => store.Deserialize(savedId, type, out savedData);
        public void Delete(string savedId) => store.Delete(savedId);
        public void DeleteAll() => store.DeleteAll();
    }
}
