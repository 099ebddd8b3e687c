using Ardo.Badges;
using Ardo.Data;
using ardo_msg_define;
using item_meta;

namespace Ardo.Items;

// Notification badges of the collection book. The badge type of a page is its category's badge type plus a multiple of 1000. The last page of a category
// contains its sets.
public sealed partial class CollectionBook
{
    const int DOT = 1000;

    /// <summary>Registers the badges of all pages and sets below the badges of their categories.</summary>
    public static void AddBadge()
    {
        for (bookcategory_e category = bookcategory_e.Equipment; category <= bookcategory_e.Farm; category++)
        {
            eBadgeType parent = BadgeManager.GetCollectionBadge(category);
            for (eBadgeType badge = parent + DOT; badge <= GetSetBadgeType(category); badge += DOT)
                BadgeManager.Instance.AddBadgeData(badge, parent, 0);
        }
    }

    public static eBadgeType GetItemBadgeType(int nIndex)
    {
        int category = Math.Clamp(nIndex / CATEGORY, 1, (int)bookcategory_e.Farm);
        return BadgeManager.GetCollectionBadge((bookcategory_e)category) + (DOT * (nIndex - (CATEGORY * category) + 1));
    }

    /// <summary>Returns the badge type of an item's page; _BEGIN for an unknown item.</summary>
    public eBadgeType GetItemBadgeType(bookcategory_e eCategory, int nItemMetaId) =>
        MetaTable.Instance.Get<item_data>(nItemMetaId) is not { } item ? eBadgeType._BEGIN
        : GetItemBadgeType(HasSeveralPages(eCategory) ? GetCollectionIndex(item) : GetCollectionIndex(eCategory, 0));

    public static eBadgeType GetSetBadgeType(bookcategory_e eCategory) => GetItemBadgeType(GetCollectionIndex(eCategory, bSet: true));

    /// <summary>Removes the badges of a category after the player has opened it.</summary>
    public void SetNoBadge(bookcategory_e eCategory)
    {
        foreach (FoundItem item in GetItemDataByType(eCategory, 0)?.itemList ?? [])
        {
            item.SetFound(false);
            BadgeManager.Instance.RemoveBadge(GetItemBadgeType(eCategory, item.nItemMetaId), item.nItemMetaId);
        }
    }

    eBadgeType ItemBadge(int itemMetaId) =>
        MetaTable.Instance.Get<item_data>(itemMetaId) is { } item ? GetItemBadgeType(GetCollectionIndex(item)) : eBadgeType._BEGIN;
}
