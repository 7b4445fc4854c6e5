// Early form.
namespace Nerith;

public class UseTimeSkipConfirmationPanel : Panel;
