using Engine.Core;

namespace Nerith;

/// <summary>One of the three to choose from.</summary>
public class WelcomeGiftCharacterButton : Component
{
    [Data] PushButton selectButton, infoButton;
    [Data] EntityChipView chipView;

    public void Configure(string characterId, Action<string> onConfirm, Action<string> onInfo)
    {
        selectButton.onClickActions.RemoveAll();
        selectButton.onClickActions.Add(() => onConfirm(characterId));
        infoButton.onClickActions.RemoveAll();
        infoButton.onClickActions.Add(() => onInfo(characterId));
        chipView.Configure(characterId);
    }
}
