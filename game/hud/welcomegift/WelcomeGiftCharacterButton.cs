/*
 * Binds one character's id to a card, so that three of its buttons confirm that id and the fourth
 * asks about it.
 */
using Engine.Core;

namespace Nerith;

/// <summary>A crew member to choose, one of three.</summary>
public class WelcomeGiftCharacterButton : Component
{
    [Data] PushButton selectButton, cardButton, figureButton, infoButton;
    [Data] EntityChipView chipView;

    public void Configure(string characterId, Action<string> onConfirm, Action<string> onInfo)
    {
        foreach (var button in new[] { selectButton, cardButton, figureButton }) Answer(button, onConfirm);
        Answer(infoButton, onInfo);
        chipView.Configure(characterId);

        void Answer(PushButton button, Action<string> answer)
        {
            // Configure may run again with another id; an old handler left here would answer
            // beside the new one.
            button.onClickActions.RemoveAll();
            button.onClickActions.Add(() => answer(characterId));
        }
    }
}
