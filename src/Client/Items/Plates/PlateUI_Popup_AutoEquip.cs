/*
 * Shows a proposed set of plates against the worn ones and sends it when the player confirms. Set
 * stores the proposal and Show draws it; a click on a slot puts the worn plate back into the
 * proposal and draws again. Confirming only sends the request, and the window closes when the
 * completion message arrives.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Proposes better plates; clicking a slot excludes it.</summary>
public sealed class PlateUI_Popup_AutoEquip : UIBase2D, IUIParam<PlateUI_Popup_AutoEquip.Param>
{
    const int DONE = 50968, BEST_ALREADY = 50967;

    public List<PlateUI_Slot> m_listPlateSlot = [];
    public Label m_labelPrevCombat = null!, m_labelAfterCombat = null!;
    public Button m_btnConfirm = null!;

    equipInfos m_equipInfo = new();

    static Equip Worn => DataManager.Instance.Access<Equip>();

    public override eUI_TYPE GetUIType() => eUI_TYPE.EquipAutoPlate;

    public override void Initialize()
    {
        // Widgets and Equip.ListPlateEquipPosition are matched by index here and in Show, so the
        // list needs at least as many entries as there are widgets.
        for (int i = 0; i < m_listPlateSlot.Count; i++) m_listPlateSlot[i].Initialize(Equip.ListPlateEquipPosition[i], OnClickSlot);
        On<Message.InventoryEquipComplete>(Finish);
    }

    public void Set(Param param)
    {
        m_equipInfo = param.equipInfo;
        Show();
    }

    void Show()
    {
        (int before, int after, bool changes) = (0, 0, false);
        for (int i = 0; i < m_listPlateSlot.Count; i++)
        {
            EquipType_e place = Equip.ListPlateEquipPosition[i];
            Item.Element worn = PlateValues.EquippedAt(place);
            bool other = ItemManager.GetElement(m_equipInfo.Plate_item_db_ids.GetValueOrDefault(SlotOf(place)), out Item.Element plate)
                && plate.DbId != worn.DbId;
            m_listPlateSlot[i].SetSlot(PlateValues.CarvingAt(place));
            m_listPlateSlot[i].SetItem(other ? plate : default);
            // Unchanged slots are left out of both sums. If only one slot changes, from power 120
            // to 150, the labels show 120 and 150, not the totals of all plates.
            if (!other) continue;
            changes = true;
            after += plate.GetBaseCombatPower();
            before += worn.GetBaseCombatPower();
        }
        // Also reached when the player has excluded each proposed plate by clicking.
        m_btnConfirm.DisabledReason = changes ? "" : LocalizeText.Translation(BEST_ALREADY);
        (m_labelPrevCombat.Text, m_labelAfterCombat.Text) = (UiFormat.Number(before), UiFormat.Number(after));
    }

    void OnClickSlot(EquipType_e place)
    {
        // Overwrites the entry instead of removing it, since the equipment is sent as a whole;
        // Show then finds equal ids and treats the slot as unchanged.
        m_equipInfo.Plate_item_db_ids[SlotOf(place)] = Worn.GetEquipPlate(place);
        Show();
    }

    [Bound]
    void OnClickConfirm() => NetworkManager.Instance?.cq_items_equip2(m_equipInfo, false, false);

    void Finish()
    {
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(DONE));
        SelfClose();
    }

    /// <summary>
    /// The key depends on the plate page in use, so reads and writes of the proposal must both get
    /// it here.
    /// </summary>
    static int SlotOf(EquipType_e place) => InventoryManager.GetEquipSlotIndex(place, Worn.GetNowPlatePage());

    /// <param name="equipInfo">The complete equipment with the proposed plates.</param>
    public readonly record struct Param(equipInfos equipInfo);
}
