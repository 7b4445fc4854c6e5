namespace Nerith;

/// <summary>A prop that answers nothing it hears.</summary>
public class GenericPropController : PropController;
