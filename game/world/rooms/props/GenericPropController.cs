namespace Nerith;

/// <summary>A prop that answers nothing it hears.</summary>
[Unused]
public class GenericPropController : PropController;
