namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>For a choice between several sign-in services. There is only one, so no scene holds it.</summary>
[Unused]
public class CloudSaveLoginPanel : Panel;
