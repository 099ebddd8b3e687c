using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

// The best jewels for what is worn.
public sealed partial class InventoryManager
{
    const int BEST_JEWELS = 50742, NO_JEWELS = 78618;

    /// <summary>Nothing in the bag is better than the jewels in worn gear.</summary>
    public static bool IsBestJewel => CollectBestJewels().Count == 0;

    /// <summary>Proposes the best jewels, or says that they lie in the worn gear already, if any do.</summary>
    public static void SocketAutoEquip()
    {
        List<socketitem_equip_Info> wishes = CollectBestJewels();
        if (wishes.Count == 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(EquippedItems.All.Exists(piece => SocketItems.JewelOf(piece).IsValid) ? BEST_JEWELS
                : NO_JEWELS));
        else UIManager.Instance?.Open<EquipAutoUI, EquipAutoUI.Param>(eUI_TYPE.EquipAuto, new EquipAutoUI.SocketParam(wishes));
    }

    /// <summary>
    /// Loose jewels that are better than those that lie in worn gear, each for the piece with the weakest one. The weapon that rests comes last.
    /// </summary>
    static List<socketitem_equip_Info> CollectBestJewels()
    {
        List<socketitem_equip_Info> wishes = [];
        List<Item.Element> gear = EquippedItems.All;
        HashSet<long> counting = [.. EquippedItems.ThatCounts.Select(piece => piece.DbId)];
        IEnumerable<Item.Element> loose = DataManager.Instance.Access<Item>().Elements
            .Where(item => SocketItems.IsJewel(item) && item.LinkDbId == 0 && IsEquipable(item.AbilityMeta));
        foreach (Item.Element jewel in loose.OrderByDescending(PowerOf).ToArray())
        {
            Item.Element weakest = gear.Where(piece => SocketItems.Fits(jewel, piece) && PowerOf(SocketItems.JewelOf(piece)) < PowerOf(jewel))
                .OrderBy(piece => !counting.Contains(piece.DbId)).ThenBy(piece => PowerOf(SocketItems.JewelOf(piece))).FirstOrDefault();
            if (!weakest.IsValid) continue;
            wishes.Add(new() { Targetitemdbid = weakest.DbId, Socketitemdbid = jewel.DbId });
            gear.Remove(weakest);
        }
        return wishes;
    }

    static int PowerOf(Item.Element jewel) => jewel.IsValid ? jewel.GetTotalCombatPower() : -1;
}
