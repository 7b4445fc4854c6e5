// Early form.
namespace Nerith;

public class DeleteCloudSavePendingPanel : Panel;
