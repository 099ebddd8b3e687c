using Ardo.Data;
using Ardo.Net;
using ardo_msg_inventory;

namespace Ardo.Items;

/// <summary>Proposes better socket items for the worn equipment.</summary>
sealed class EquipAutoUISocket(List<socketitem_equip_Info> listBox) : IEquipAutoUISetter
{
    public (int Title, int Words) Texts => (50736, 50738);

    public bool PassesOn => false;

    public EquipChange? In(int place, bool passOn)
    {
        if (!ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetItem(place), out Item.Element gear)
            || listBox.Find(wish => wish.Targetitemdbid == gear.DbId) is not { } wish
            || !ItemManager.GetElement(wish.Socketitemdbid, out Item.Element jewel)) return null;
        return new(gear.DbId, jewel.DbId, gear.GetBaseWithReinforceCombatPower() + jewel.GetTotalCombatPower());
    }

    /// <summary>Excludes a slot. Its current socket item stays there, so proposals to put this item into other equipment are removed, too.</summary>
    public void LeaveOut(int place)
    {
        if (ItemManager.GetElement(DataManager.Instance.Access<Equip>().GetItem(place), out Item.Element gear))
            listBox.RemoveAll(wish => wish.Targetitemdbid == gear.DbId || wish.Socketitemdbid == gear.LinkDbId);
    }

    public void Confirm(bool passOn) => NetworkManager.Instance?.cq_socketitem_equip(listBox);
}
