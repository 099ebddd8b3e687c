using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

// Finds the best socket items for the worn equipment.
public sealed partial class InventoryManager
{
    const int BEST_SOCKET_ITEMS = 50742, NO_SOCKET_ITEMS = 78618;

    /// <summary>Whether no socket item in the inventory is better than those in the worn equipment.</summary>
    public static bool HasBestSocketItems => CollectBestJewels().Count == 0;

    /// <summary>Proposes the best socket items, or tells the player that they are inserted already or that there are none.</summary>
    public static void SocketAutoEquip()
    {
        List<socketitem_equip_Info> wishes = CollectBestJewels();
        if (wishes.Count == 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(EquippedItems.All.Exists(piece => SocketItems.SocketItemOf(piece).IsValid)
                ? BEST_SOCKET_ITEMS
                : NO_SOCKET_ITEMS));
        else UIManager.Instance?.Open<EquipAutoUI, EquipAutoUI.Param>(eUI_TYPE.EquipAuto, new EquipAutoUI.SocketParam(wishes));
    }

    /// <summary>
    /// Returns the socket items in the inventory that are better than inserted ones. Each comes with the equipment into which to insert it: the piece with the
    /// weakest socket item. The weaker of two weapons is considered last, because it has no effect.
    /// </summary>
    static List<socketitem_equip_Info> CollectBestJewels()
    {
        List<socketitem_equip_Info> wishes = [];
        List<Item.Element> gear = EquippedItems.All;
        HashSet<long> counting = [.. EquippedItems.Effective.Select(piece => piece.DbId)];
        IEnumerable<Item.Element> loose = DataManager.Instance.Access<Item>().Elements
            .Where(item => SocketItems.IsSocketItem(item) && item.LinkDbId == 0 && IsEquipable(item.AbilityMeta));
        foreach (Item.Element jewel in loose.OrderByDescending(PowerOf).ToArray())
        {
            Item.Element weakest = gear.Where(piece => SocketItems.Fits(jewel, piece) && PowerOf(SocketItems.SocketItemOf(piece)) < PowerOf(jewel))
                .OrderBy(piece => !counting.Contains(piece.DbId)).ThenBy(piece => PowerOf(SocketItems.SocketItemOf(piece))).FirstOrDefault();
            if (!weakest.IsValid) continue;
            wishes.Add(new() { Targetitemdbid = weakest.DbId, Socketitemdbid = jewel.DbId });
            gear.Remove(weakest);
        }
        return wishes;
    }

    static int PowerOf(Item.Element jewel) => jewel.IsValid ? jewel.GetTotalCombatPower() : -1;
}
