using Ardo.Ui;

namespace Ardo.Items;

/// <summary>The same for what is worn, and for what one only looks at.</summary>
public sealed class ItemDetailInfoUI_Equip : ItemDetailInfoUI_Renewal
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.ItemDetail_Equip;
}
