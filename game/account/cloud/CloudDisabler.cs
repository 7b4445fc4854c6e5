// Early form.
namespace Nerith;

public class CloudDisabler
{
    public bool SavesDisabledForSession { get; private set; }
}
