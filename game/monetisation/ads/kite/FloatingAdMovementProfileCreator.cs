/*
 * Makes a new profile for each flight; a null or unknown key gives the default.
 */
namespace Nerith;

public static class FloatingAdMovementProfileCreator
{
    public static FloatingAdMovementProfile RetrieveMovementProfile(string movementProfileKey) =>
        movementProfileKey == "LerpMovementProfile" ? new LerpFloatingAdMovementProfile() : new DefaultFloatingAdMovementProfile();
}
