/*
 * Fills one row of the collection list from a collection's table data and the player's progress,
 * which is read again on each Show.
 */
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_define;
using costumeCollection_meta;

namespace Ardo.Costumes;

/// <summary>A collection in the list, with the player's progress.</summary>
public sealed class CostumeUI_Collect_ItemSlot : Row<costumeCollection_data>
{
    public Sprite m_spriteFrame = null!, m_spriteFrameBg = null!;
    public TextureWidget m_texture = null!;
    public Label m_labelCollectionName = null!, m_labelCollectionCount = null!;

    /// <summary>Shown when the reward is available.</summary>
    public Node m_objBadge = null!;

    /// <summary>Shown when the player has all entries.</summary>
    public Node m_objDone = null!;

    protected override void Show(costumeCollection_data row)
    {
        // May be null; both marks at the end of this method are then hidden.
        collection_info? info = InventoryManager.Instance.GetCollectionInfo(row.Meta_ID);
        m_spriteFrame.SpriteName = row.CollectionGrade == collectionGrade_e.normal ? "frame_collect_nomal" : "frame_collect_luxury";
        // Built from the name set just above, so the order matters: "frame_collect_luxury" gives
        // "frame_collect_luxury_bg".
        m_spriteFrameBg.SpriteName = m_spriteFrame.SpriteName + "_bg";
        m_texture.mainTexture = ItemManager.GetIconTexture(row.Icon_file_name);
        m_labelCollectionName.Text = row.Name;
        int count = CostumeUI_Collect.CountOf(info);
        m_labelCollectionCount.Text = $"{count}/{row.Collections?.Count ?? 0}";
        m_labelCollectionCount.Color = count == 0 ? ConfigData.UIColor.DISABLE_TEXT_COLOR : ConfigData.UIColor.ENABLE_TEXT_COLOR;
        // A completed collection shows both marks until its reward is received, then only the done
        // mark.
        m_objBadge.Active = info is { Is_complete: true, Is_recv_reward: false };
        m_objDone.Active = info?.Is_complete == true;
    }
}
