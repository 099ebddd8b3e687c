using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using costumeCollection_meta;
using costume_meta;
using item_meta;
using itempathgroup_meta;

namespace Ardo.Costumes;

public sealed class CollectionEntryRow : Row<CollectionEntry>
{
    public Sprite m_spFrame = null!;
    public TextureWidget m_texture = null!;

    /// <summary>Background and icon of the mark that tells whether a costume is a single piece or covers several slots. Hidden for other entries.</summary>
    public Sprite m_kind = null!, m_spKind = null!;

    /// <summary>Covers entries that the player has never owned.</summary>
    public Node m_objBlock = null!;

    protected override void Show(CollectionEntry entry)
    {
        item_data? item = CostumeLookups.GetItemMetaFromCollectionInfo(entry.Entry);
        m_spFrame.SpriteName = GameDataFunc.GetItemSlotBGSpriteName(item?.Grade ?? ardo_define.ItemGrade_e.Normal);
        m_texture.mainTexture = ItemManager.GetIconTexture(item);
        m_objBlock.Active = !entry.IsFound;
        m_kind.Active = entry.Entry.Collection_type == collectionType_e.costume;
        if (m_kind.Active && MetaTable.Instance.Get<costume_data>(entry.Entry.Collection_id) is { } costume)
            m_spKind.SpriteName = CostumeLookups.GetCostumeTypeSpriteName(costume);
    }

    /// <summary>Shows the details of the entry and where to get it.</summary>
    [Bound]
    void OnClickIcon()
    {
        if (Data.Entry.Collection_type == collectionType_e.costume) CostumeDetailInfo.Show(Data.Entry.Collection_id, CostumeUI.ShowShop);
        else if (Data.Entry.Collection_type == collectionType_e.Itempath)
            ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<itempathgroup_data>(Data.Entry.Collection_id));
        else ItemDetailInfoUI_Making.Show(CostumeLookups.GetItemMetaFromCollectionInfo(Data.Entry));
    }
}
