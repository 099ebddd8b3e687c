using Ardo.Ui;

namespace Ardo.Items;

/// <summary>The details window for worn items and for items without actions.</summary>
public sealed class ItemDetailInfoUI_Equip : ItemDetailInfoUI_Renewal
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Equip;
}
