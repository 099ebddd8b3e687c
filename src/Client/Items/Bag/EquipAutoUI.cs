using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;

namespace Ardo.Items;

/// <summary>Proposes a better outfit. Single things can be left out before it is put on.</summary>
public sealed class EquipAutoUI : UIBase2D, IUIParam<equipInfos>
{
    /// <summary>One for each place of the body.</summary>
    public List<EquipSlotItem> m_listEquipSlot = [];

    public Label m_labelOriPower = null!, m_labelPower = null!;
    public Sprite m_way = null!;
    public Button m_btnConfirm = null!;

    equipInfos m_equips = new();

    static IReadOnlyDictionary<int, long> Worn => DataManager.Instance.Access<Equip>().IeDicEquipDbIDs;

    public override eUI_TYPE GetUIType() => eUI_TYPE.EquipAuto;

    public override void Initialize() => On<Message.InventoryEquipComplete>(SelfClose);

    public void Set(equipInfos param)
    {
        m_equips = param;
        Show();
    }

    static long PowerOf(long id) => ItemManager.GetElement(id, out Item.Element item) ? item.GetTotalCombatPower() : 0;

    void Show()
    {
        long before = 0, after = 0;
        bool changes = false;
        for (int place = 1; place <= m_listEquipSlot.Count; place++)
        {
            (long worn, long wanted) = (Worn.GetValueOrDefault(place), m_equips.Item_db_ids.GetValueOrDefault(place));
            (before, after, changes) = (before + PowerOf(worn), after + PowerOf(wanted), changes || worn != wanted);
            m_listEquipSlot[place - 1].Set(place, worn == wanted ? 0 : wanted, LeaveOut);
        }
        (m_labelOriPower.Text, m_labelPower.Text) = (before.ToString("n0"), after.ToString("n0"));
        m_way.SpriteName = StatArrow.GetArrowSpriteName(after.CompareTo(before));
        m_btnConfirm.isEnabled = changes;
    }

    void LeaveOut(long id)
    {
        foreach ((int place, long wanted) in m_equips.Item_db_ids.ToArray())
            if (wanted == id) m_equips.Item_db_ids[place] = Worn.GetValueOrDefault(place);
        Show();
    }

    [Bound]
    void OnClickConfirm() => NetworkManager.Instance?.cq_items_equip2(m_equips, auto_change_socket: true, auto_relocate: false);
}
