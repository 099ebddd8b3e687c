using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Progression;

/// <summary>The small picture of a fish that the boat can catch.</summary>
public sealed class LifeConditionFish : Row<item_data>
{
    public TextureWidget m_texItem = null!;

    protected override void Show(item_data fish) => m_texItem.mainTexture = ItemManager.GetIconTexture(fish);
}
