using Vantor.Implementation;

namespace Nerith;

/// <summary>Starts the saving, which is less frequent than the framework's own.</summary>
public class SerializerServiceLoadPhase : LoadPhase
{
    /// <summary>In milliseconds.</summary>
    const long _interval = 5000;

    SerializationService _serializationService;

    public override void Inject(IResolver resolver) => _serializationService = resolver.Resolve<SerializationService>();
    protected override void Run() => _serializationService.SetSerializationInterval(_interval);
}
