using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Explains one thing of the game. Stories may begin when the player has read it.</summary>
public class GenericDialoguePanel : Panel, IInjectable
{
    [Data] Label _title, _body;
    public PushButton? confirmButton;

    IActionService? _actionService;

    public string LastExplainerId { get; private set; } = "";

    public void Inject(IResolver resolver) => _actionService = resolver.Resolve<IActionService>();

    protected override void Initialise()
    {
        base.Initialise();
        confirmButton?.onClickActions.Add(HandleCloseButton);
    }

    protected override void Deinitialise()
    {
        confirmButton?.onClickActions.Remove(HandleCloseButton);
        base.Deinitialise();
    }

    public void Configure(string explainerID)
    {
        FinishClosing();
        LastExplainerId = explainerID;
        Show(TextOf("ExplainerTitle"), TextOf("ExplainerBody"));

        // The text may itself be a term.
        string TextOf(string part) => QvTranslation.Get(QvTranslation.Get($"UI/GenericExplainer/{part}{explainerID}", fallback: explainerID));
    }

    protected void Show(string title, string body)
    {
        _title.Text = title;
        _body.Text = body;
        Show(PanelBackButtonAction.Close);
    }

    protected override void OnHide()
    {
        base.OnHide();
        if (_actionService is not null)
        {
            var hidden = _actionService.Get<GenericDialoguePanelAction>();
            hidden.PanelReference = this;
            hidden.PanelActionId = "OnHide";
            hidden.ExplainerId = LastExplainerId;
            _actionService.Dispatch(hidden, this);
            var ended = _actionService.Get<GenericNotificationEndedStateAction>();
            ended.Setup(LastExplainerId);
            _actionService.Dispatch(ended);
        }
        _title.Text = _body.Text = "";
    }
}
