using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;
using socketitem_meta;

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
    /// Returns the socket items that are better than inserted ones, each with the equipment into which to insert it. They replace the weakest ones, and the
    /// best of them goes into the first of these pieces. The stronger of two weapons comes first, because the other one has no effect; its old socket item may
    /// then go into the other weapon.
    /// </summary>
    internal static List<socketitem_equip_Info> CollectBestJewels()
    {
        List<(Item.Element Gear, Item.Element Jewel)> pairs = [];
        List<Item.Element> worn = EquippedItems.All, gear = [.. worn];
        HashSet<long> counting = [.. EquippedItems.Effective.Select(piece => piece.DbId)];
        IEnumerable<Item.Element> loose = DataManager.Instance.Access<Item>().Elements
            .Where(item => SocketItems.IsSocketItem(item) && item.LinkDbId == 0 && IsEquipable(item.AbilityMeta));
        PriorityQueue<Item.Element, int> jewels = new(loose.Select(jewel => (jewel, -PowerOf(jewel))));
        while (jewels.TryDequeue(out Item.Element jewel, out _))
        {
            Item.Element weakest = gear.Where(piece => SocketItems.Fits(jewel, piece) && PowerOf(SocketItems.SocketItemOf(piece)) < PowerOf(jewel))
                .OrderBy(piece => !counting.Contains(piece.DbId)).ThenBy(piece => PowerOf(SocketItems.SocketItemOf(piece))).FirstOrDefault();
            if (!weakest.IsValid) continue;
            pairs.Add((weakest, jewel));
            gear.Remove(weakest);
            if (SocketItems.SocketItemOf(weakest) is { IsValid: true } replaced) jewels.Enqueue(replaced, -PowerOf(replaced));
        }
        return
        [
            .. pairs.GroupBy(pair => SocketItems.KindOf(pair.Jewel)?.Type)
                .SelectMany(kind => kind.Key == socketitem_equip_type.weapon ? kind
                    : kind.OrderBy(pair => worn.IndexOf(pair.Gear)).Zip(kind, (place, best) => (place.Gear, best.Jewel)))
                .Select(pair => new socketitem_equip_Info { Targetitemdbid = pair.Gear.DbId, Socketitemdbid = pair.Jewel.DbId }),
        ];
    }

    static int PowerOf(Item.Element jewel) => jewel.IsValid ? jewel.GetTotalCombatPower() : -1;
}
