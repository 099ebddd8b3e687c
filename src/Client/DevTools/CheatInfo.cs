using Ardo.Ui;

namespace Ardo.DevTools;

/// <summary>The button of a cheat.</summary>
public sealed class CheatInfo : Row<Cheat>
{
    public Label labelItem = null!;

    protected override void Show(Cheat cheat) => (labelItem.Text, labelItem.Color) = (cheat.Label(), cheat.Tint);
}
