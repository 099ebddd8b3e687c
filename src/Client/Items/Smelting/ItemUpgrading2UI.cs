using Ardo.Ui;

namespace Ardo.Items;

/// <summary>The same as <see cref="ItemUpgradingUI"/>, as a window of its own in front of a result.</summary>
public sealed class ItemUpgrading2UI : ItemUpgradingUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemUpgrading2;
}
