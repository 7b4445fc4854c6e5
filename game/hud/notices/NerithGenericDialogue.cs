// Early form.
namespace Nerith;

public class NerithGenericDialogue : Panel;
