/*
 * Dispatches NewUserStateAction if the saved data is marked as new, and otherwise does nothing, so
 * that a returning player's progress is not set up again.
 */
namespace Vantor.Implementation;

public class InitializeUserLoadPhase : LoadPhase, IInitializeUserLoadPhase
{
    IUserSavedData _userSavedData;
    IActionService _actionService;

    public override void Inject(IResolver resolver)
    {
        _userSavedData = resolver.Resolve<IUserSavedData>();
        _actionService = resolver.Resolve<IActionService>();
    }

    protected override void Run()
    {
        if (_userSavedData.isNew) _actionService.Dispatch<NewUserStateAction>();
    }
}
