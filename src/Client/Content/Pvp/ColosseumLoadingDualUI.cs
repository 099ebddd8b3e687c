using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The loading screen of a duel.</summary>
public sealed class ColosseumLoadingDualUI : ColosseumLoadingUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumLoadingDual;
}
