using Ardo.Ui;

namespace Ardo.Dialogue;

/// <summary>Knows whether a guide leads the player through the windows.</summary>
public sealed partial class TutorialManager : AutoSingletonMB<TutorialManager>, IWindowGuard
{
    public bool IsGuide => UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) == true;
}
