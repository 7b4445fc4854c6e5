/*
 * Routes the permissions and start-up calls of an advertising network to the two methods a
 * subclass must supply, SetGDPR and ApplyDefaultInitialize.
 */
namespace Bellhaven;

public abstract class AdsModuleInitializerData : BaseAdsModuleData, IAdsInitializer
{
    const string ConsentPermission = "GDPR";

    public virtual void SetPermission(string key, object?[] parameters)
    {
        // Other keys are ignored.
        if (key == ConsentPermission) SetGDPR(parameters);
    }

    /// <summary>
    /// The default reaches SetGDPR as a single false.
    /// </summary>
    public virtual void ApplyDefaultPermissions() => SetPermission(ConsentPermission, [false]);
    public abstract void SetGDPR(object?[] parameters);
    /// <summary>
    /// The parameters are dropped unless a subclass overrides this.
    /// </summary>
    public virtual void Initialize(object?[] parameters) => ApplyDefaultInitialize();
    public abstract void ApplyDefaultInitialize();
    public virtual void ShowTestSuite() { }
}
