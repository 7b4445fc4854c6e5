// Early form.
namespace Nerith;

public interface ICloudSaveService : IService, IInjectable
{
    CloudDisabler Disabler { get; }
}
