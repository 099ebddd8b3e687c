using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;

namespace Ardo.Items;

/// <summary>Inserts socket items into equipment, replaces them and removes them.</summary>
public sealed class SocketUI_Equip(SocketUI window) : SocketUI_Form(window)
{
    const int CHOOSE_EQUIPMENT = 50762, CHOOSE_SOCKET_ITEM = 50763, FIT = 22531, TAKE_OUT = 50638, CHANGE = 50771, CONFIRM_INSERT = 22616,
        REALLY_CHANGE = 22625, NOTHING = 57170,
        LIES_IN = 78619, COMES_IN = 78637, OTHER_GEAR = 78655, INSERT = 50637;

    /// <summary>Id of the socket item that was last shown in the equipment.</summary>
    long m_lSocketDbID;

    public override int SelectionProblem(Item.Element item)
    {
        (Item.Element gear, Item.Element jewel) = (Held(ref m_lEquip), Held(ref m_lSocket));
        bool fits = SocketItems.IsSocketItem(item) ? !gear.IsValid || SocketItems.Fits(item, gear) : !jewel.IsValid || SocketItems.Fits(jewel, item);
        return fits ? 0 : OTHER_GEAR;
    }

    /// <summary>Selects an item or removes its selection. Once equipment is selected, the list shows socket items.</summary>
    public override void Press(Item.Element item)
    {
        if (SocketItems.IsSocketItem(item)) m_lSocket = m_lSocket == item.DbId ? 0 : item.DbId;
        else if (m_lEquip == item.DbId) m_lEquip = 0;
        else
        {
            m_lEquip = item.DbId;
            Window.ShowList(1);
        }
        long inserted = Held(ref m_lEquip).LinkDbId, shown = inserted == 0 ? m_lSocket : m_lSocket == 0 ? inserted : m_lSocketDbID;
        if (shown != 0 && shown != m_lSocketDbID) Window.m_bench.Flash();
        m_lSocketDbID = shown;
    }

    public override void RemoveItem() => m_lEquip = 0;

    public override EnhancePreview UpdatePreview()
    {
        (Item.Element gear, Item.Element jewel) = (Held(ref m_lEquip), Held(ref m_lSocket));
        Item.Element now = SocketItems.SocketItemOf(gear);
        List<WorkbenchMaterial> goods = [];
        if (now.IsValid) goods.Add(new(now, $"{Text(LIES_IN)}\n{NameOf(now)}", 0, 1));
        if (jewel.IsValid) goods.Add(new(jewel, $"{Text(COMES_IN)}\n{NameOf(jewel)}", 0, 1, Press: LetGo));
        return new()
        {
            TargetItem = gear,
            Title = gear.IsValid ? gear.Name : Text(CHOOSE_EQUIPMENT),
            Kind = gear.IsValid && !now.IsValid && !jewel.IsValid ? Text(CHOOSE_SOCKET_ITEM) : "",
            IsDark = !now.IsValid && !jewel.IsValid,
            Materials = goods,
            Changes = jewel.IsValid ? Changes(now, jewel) : now.IsValid ? Changes(now, now) : [],
            Action = Text(now.IsValid ? jewel.IsValid ? CHANGE : TAKE_OUT : FIT),
            DisabledReason = gear.IsValid && (now.IsValid || jewel.IsValid) ? "" : Text(NOTHING),
        };
    }

    /// <summary>Sends the request after a confirmation. Removing a socket item needs a free inventory slot.</summary>
    public override void Confirm()
    {
        (Item.Element gear, Item.Element jewel) = (Held(ref m_lEquip), Held(ref m_lSocket));
        Item.Element now = SocketItems.SocketItemOf(gear);
        if (jewel.IsValid) Ask(Text(now.IsValid ? REALLY_CHANGE : CONFIRM_INSERT), () => Send(gear.DbId, jewel.DbId), now.IsValid ? CHANGE : INSERT);
        else if (InventoryManager.Instance.CheckReleaseInvenCount()) Send(0, now.DbId);
        else Menus.MenuManager.OfferInventory();
    }

    /// <summary>Clears the selected socket item after a change, and flashes the equipment if it contains one.</summary>
    public void Finish()
    {
        m_lSocket = 0;
        if (Held(ref m_lEquip).LinkDbId != 0) Window.m_bench.Flash();
    }

    /// <summary>Returns the name in the colour of the grade.</summary>
    static string NameOf(Item.Element jewel) => $"[{ItemManager.ItemNameColor(jewel.AbilityMeta.Grade)}]{SocketItems.NameOf(jewel)}[-]";

    static void Send(long gear, long jewel) =>
        NetworkManager.Instance?.cq_socketitem_equip([new socketitem_equip_Info { Targetitemdbid = gear, Socketitemdbid = jewel }]);

    void LetGo()
    {
        m_lSocket = 0;
        Window.Show();
    }
}
