using Engine.Core;

namespace Nerith;

/// <summary>Shows where an improvement went when that room is not in this episode, as the world can't show it.</summary>
public class CharacterUpgradeConfirmationPanel : NerithEntityPanel<IUpgradeableCurrency, CharacterUpgradeConfirmationView>
{
    [Data] CharacterUpgradeConfirmationView _characterUpgradeConfirmationView;

    IGeneratorService _generatorService;

    protected override void OnInject(IResolver resolver) => _generatorService = resolver.Resolve<IGeneratorService>();

    public void ShowIfRequired(IUpgradeableCurrency character)
    {
        if (_generatorService.RestingRoom(character) is not { } roomId) return;
        // A room's own card has no face to show.
        if (character.IsGenerator()) PanelManager.Instance!.GetPanel<GeneratorUpgradeConfirmationLockedPanel>()?.Show(character);
        else
        {
            Configure(character, roomId);
            Show();
        }
    }

    public void Configure(IUpgradeableCurrency character, string generatorId) => _characterUpgradeConfirmationView.Configure(character, generatorId);
}
