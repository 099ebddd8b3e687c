using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The same for two alone.</summary>
public sealed class ColosseumLoadingDualUI : ColosseumLoadingUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumLoadingDual;
}
