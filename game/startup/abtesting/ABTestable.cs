using QvNet.Models;

namespace Nerith.ABTesting;

/// <summary>A part of the game that may differ between the groups of a backend test.</summary>
public class ABTestable
{
    /// <summary>Null when the player is in no group of this test.</summary>
    protected string? groupIdentifier;

    public ABTestable(string testName)
    {
        ABTestName = testName;
        Initialise();
    }

    /// <summary>Null when the backend has no such test.</summary>
    protected ABTest? ABTest { get; private set; }
    public string ABTestName { get; }
    public bool Initialised { get; private set; }
    public virtual bool IsUsingABTest => !string.IsNullOrEmpty(groupIdentifier);

    protected virtual void Initialise()
    {
        ABTest = ABTestingManager.Instance?.GetABTest(ABTestName);
        if (InTestGroupAlready()) groupIdentifier = ABTestingManager.Instance!.ABTestingParticipantDictionary[ABTestName];
        Initialised = true;
    }

    public virtual bool IsABTestAvailable() => ABTestingManager.Instance?.GetABTest(ABTestName) is not null;
    public virtual bool InTestGroupAlready() => ABTestingManager.Instance?.ABTestingParticipantDictionary.ContainsKey(ABTestName) == true;

    public virtual void ConfirmParticipant(string newGroupIdentifier)
    {
        groupIdentifier = newGroupIdentifier;
        ABTestingManager.Instance!.ConfirmParticipant(ABTestName, newGroupIdentifier);
    }
}
