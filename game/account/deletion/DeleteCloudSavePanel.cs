// Early form.
namespace Nerith;

public class DeleteCloudSavePanel : Panel;
