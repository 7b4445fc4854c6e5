// Early form.
namespace Nerith;

public class DeleteCloudSaveConfirmationPanel : Panel;
