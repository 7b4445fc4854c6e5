// Early form.
namespace Nerith;

public class GenericArea : NerithBehaviour;
