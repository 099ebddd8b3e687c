using Ardo.Data;
using ardo_msg_inventory;
using Ardo.Ui;
using item_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>Proposes better equipment, or better socket items for the worn equipment. The player can exclude single slots before accepting.</summary>
public sealed class EquipAutoUI : UIBase2D, IUIParam<EquipAutoUI.Param>
{
    const int DONE = 50968, NOTHING_LEFT = 78088;

    static readonly int[] s_weapons = [(int)EquipSlot_e.Weapon1, (int)EquipSlot_e.Weapon2];

    /// <summary>One entry for each equipment slot.</summary>
    public List<EquipSlotItem> m_listEquipSlot = [];

    public Label m_labelTitle = null!, m_labelDescription = null!, m_labelOriPower = null!, m_labelPower = null!, m_labelCost = null!;
    public Sprite m_way = null!;
    public Button m_btnConfirm = null!;

    /// <summary>Option to transfer the reinforcement levels to the new equipment, with its price.</summary>
    public Node m_objReinforce = null!;

    public Toggle m_checkBox = null!;

    readonly HashSet<int> m_proposed = [];

    IEquipAutoUISetter? m_equipAutoUISetter;
    int m_nOriTotalPower;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.EquipAuto;

    public override void Initialize()
    {
        On<Message.InventoryEquipComplete>(Finish);
        On<Message.SocketEquipAutoComplete>(SelfClose);
        On(m_checkBox.Changed, CalculateData);
    }

    public void Set(Param param)
    {
        m_equipAutoUISetter = param switch
        {
            EquipParam gear => new EquipAutoUIEquipment(gear.m_equips),
            SocketParam jewels => new EquipAutoUISocket(jewels.m_listBox),
            _ => null,
        };
        if (m_equipAutoUISetter is not { } page) return;
        (m_labelTitle.Text, m_labelDescription.Text) = (LocalizeText.Translation(page.Texts.Title), LocalizeText.Translation(page.Texts.Words));
        m_objReinforce.Active = page.PassesOn;
        m_checkBox.Set(true, notify: false);
        m_proposed.Clear();
        m_proposed.UnionWith(Enumerable.Range(1, m_listEquipSlot.Count).Where(place => page.In(place, passOn: false) is not null));
        // Only the stronger of the two weapons counts, so they are always compared together.
        if (m_proposed.Overlaps(s_weapons)) m_proposed.UnionWith(s_weapons);
        m_nOriTotalPower = Total(PowerIn, Worn.IeDicEquipDbIDs);
        CalculateData();
    }

    /// <summary>Calculates the combat power and the price of the selected changes. For excluded slots, the currently worn items count.</summary>
    void CalculateData()
    {
        if (m_equipAutoUISetter is not { } page) return;
        (Dictionary<int, int> then, long price) = ([], 0);
        Dictionary<int, long> equips = new(Worn.IeDicEquipDbIDs);
        for (int i = 0; i < m_listEquipSlot.Count; i++)
        {
            int place = EquippedItems.SlotAt(i + 1);
            EquipChange? change = page.In(place, page.PassesOn && m_checkBox.Value);
            m_listEquipSlot[i].Set(i + 1, change?.Gear ?? 0, _ => OnClickSlot(place), change?.Jewel ?? 0);
            if (change is not { } fresh) continue;
            (then[place], equips[place]) = (fresh.Power, fresh.Gear);
            price += fresh.Price;
        }
        int after = then.Count == 0 ? m_nOriTotalPower : Total(place => then.TryGetValue(place, out int power) ? power : PowerIn(place), equips);
        (m_labelOriPower.Text, m_labelPower.Text, m_labelCost.Text) = (UiFormat.Number(m_nOriTotalPower), UiFormat.Number(after), UiFormat.Number(price));
        m_way.SpriteName = StatArrow.GetArrowSpriteName(after.CompareTo(m_nOriTotalPower));
        string poor = GameDataFunc.GetShortagePriceMsg(money_type_e.gold, price);
        m_labelCost.Color = poor == "" ? ConfigData.UIColor.PRICE_ABLE : ConfigData.UIColor.PRICE_DISABLE;
        m_btnConfirm.DisabledReason = then.Count == 0 ? LocalizeText.Translation(NOTHING_LEFT) : poor;
    }

    /// <summary>
    /// Returns the total combat power of the slots in the proposal, and of the set effects of the equipment. Of the two weapons, only the stronger one counts.
    /// </summary>
    int Total(Func<int, int> powerIn, IReadOnlyDictionary<int, long> equips) =>
        m_proposed.Except(s_weapons).Sum(powerIn) + m_proposed.Intersect(s_weapons).Select(powerIn).DefaultIfEmpty().Max()
        + InventoryManager.GetPrefixPower(equips);

    static int PowerIn(int place) => ItemManager.GetElement(Worn.GetItem(place), out Item.Element worn) ? worn.GetTotalCombatPower() : 0;

    void Finish()
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(DONE));
        SelfClose();
    }

    void OnClickSlot(int place)
    {
        m_equipAutoUISetter?.LeaveOut(place);
        CalculateData();
    }

    [Bound]
    void OnClickConfirm() => m_equipAutoUISetter?.Confirm(m_equipAutoUISetter.PassesOn && m_checkBox.Value);

    /// <summary>The proposed changes.</summary>
    public abstract record Param;

    /// <param name="m_equips">The complete equipment after the change.</param>
    public sealed record EquipParam(equipInfos m_equips) : Param;

    /// <param name="m_listBox">Socket items, each with the worn item into which it will be inserted.</param>
    public sealed record SocketParam(List<socketitem_equip_Info> m_listBox) : Param;
}
