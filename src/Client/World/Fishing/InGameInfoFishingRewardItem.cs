using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.World;

/// <summary>A fish that can be caught with the selected bait. More stars mean that it is rarer.</summary>
public sealed class InGameInfoFishingRewardItem : Row<InGameInfoFishingRewardItem.Fish>
{
    public Sprite m_sprBg = null!;
    public TextureWidget m_texIcon = null!;
    public Grid m_grid = null!;
    public Node[] m_objStar = [];
    public ItemTipButton m_btnTip = null!;

    /// <summary>Whether the tip also names the type of the fish.</summary>
    public bool m_bShowType;

    public readonly record struct Fish(item_data Item, int Grade);

    protected override void Show(Fish fish)
    {
        m_sprBg.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(fish.Item.Grade);
        m_texIcon.mainTexture = ItemManager.GetIconTexture(fish.Item);
        for (int i = 0; i < m_objStar.Length; i++) m_objStar[i].Active = i < fish.Grade;
        m_btnTip.SetTipDesc(fish.Item.ItemName, fish.Item.Description, m_bShowType ? GameDataFunc.GetItemTypeString(fish.Item) : "");
        m_grid.Reposition();
    }
}
