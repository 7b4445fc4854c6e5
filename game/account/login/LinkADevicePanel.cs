namespace Scripts.NerithVantor.UI.Panels.CloudSaves;

/// <summary>Tells how to go on playing at another computer. There is nothing to press for it on this one.</summary>
public class LinkADevicePanel : Panel;
