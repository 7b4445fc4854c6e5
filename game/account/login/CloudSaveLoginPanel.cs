namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Offers a choice between several sign-in services. There is only one, so no scene holds this panel.</summary>
[Unused]
public class CloudSaveLoginPanel : Panel;
