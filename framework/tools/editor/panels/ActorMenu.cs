/*
 * Lets the editor add actors or clear them. The add buttons share one generic method, so the type
 * argument alone decides which kind of actor data a button stands for.
 */
using Engine.Controls;
using Engine.Core;

namespace Vantor.Tools;

[Unused]
public class ActorMenu : MenuContextReceiver
{
    [Data] PlotPointEditor _editor;
    [Data] Button _addImageActorButton, _addTextActorButton, _addSpeechBubbleActorButton, _clearActorsButton;

    protected override void HandleWake()
    {
        _addImageActorButton.onClick.Add(_editor.AddActor<PlotPointImageActorData>);
        _addTextActorButton.onClick.Add(_editor.AddActor<PlotPointTextActorData>);
        _addSpeechBubbleActorButton.onClick.Add(_editor.AddActor<PlotPointSpeechBubbleActorData>);
        _clearActorsButton.onClick.Add(_editor.ClearActors);
    }
}
