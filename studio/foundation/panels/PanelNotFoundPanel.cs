using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Names a panel that should be there.</summary>
public class PanelNotFoundPanel : Panel
{
    [Data] Label panelText;

    public void Show(string panelName)
    {
        panelText.Text = $"{panelName} not found!";
        Show(PanelBackButtonAction.Close);
    }
}
