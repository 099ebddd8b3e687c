/*
 * Compares a proposed set of equipment with the worn one, slot by slot, for EquipAutoUI. The set
 * is shared state: LeaveOut overwrites a slot with the worn item's id, after which In reports no
 * change there and Confirm sends the worn item for that slot.
 */
using Ardo.Data;
using Ardo.Net;
using ardo_msg_inventory;

namespace Ardo.Items;

/// <summary>Proposes better equipment.</summary>
sealed class EquipAutoUIEquipment(equipInfos equips) : IEquipAutoUISetter
{
    public (int Title, int Words) Texts => (54233, 54236);

    public bool PassesOn => true;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    public EquipChange? In(int place, bool passOn)
    {
        long id = equips.Item_db_ids.GetValueOrDefault(place);
        // A slot that is missing from the proposal has id 0.
        if (id == Worn.GetItem(place) || !ItemManager.GetElement(id, out Item.Element wanted)) return null;
        if (!ItemManager.GetElement(Worn.GetItem(place), out Item.Element worn)) return new(id, 0, wanted.GetTotalCombatPower());
        // The transfer costs gold only if it is requested and the new item would gain levels from
        // it.
        long price = passOn && Succession.WouldGainLevels(worn, wanted) ? Succession.PriceOf(worn) : 0;
        return new(id, 0, Succession.PowerOf(worn, wanted, passOn), price);
    }

    public void LeaveOut(int place) => equips.Item_db_ids[place] = Worn.GetItem(place);

    public void Confirm(bool passOn) => NetworkManager.Instance?.cq_items_equip2(equips, auto_change_socket: true, auto_relocate: passOn);
}
