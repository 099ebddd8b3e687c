using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Crafts;

/// <summary>Shows one of the possible results of a recipe with a random result.</summary>
public sealed class MakingRandomResultRow : Row<item_data>
{
    public ItemIcon m_ItemIcon = null!;

    protected override void Show(item_data item) => m_ItemIcon.Set(item);

    [Bound]
    void OnClickedMakingIcon() => ItemDetailInfoUI_Making.Show(Data, Node.GetAbove<MakingPossibleItem>()?.Data);
}
