/*
 * Lets the player select a plate slot and request a new option for it. A click on the board
 * changes m_eSelectSlot and has the window redraw, which leads back to Show. The carving button
 * opens a popup that receives OnExecuteCarving as its callback; this keeps the old option and
 * begins an attempt around the request. ShowResult then opens the animation with the old option
 * and the list from MakeSlotAniList.
 */
using ardo_define;
using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using plateslotoption_meta;
using plateslotrate_meta;

namespace Ardo.Items;

/// <summary>Gives a plate slot a new random option, which replaces the old one.</summary>
public sealed class PlateUI_Carving : PlateUI_Form
{
    const int NO_PLATE = 57479;

    public PlateUI_Board m_board = null!;
    public Node m_objNone = null!, m_objInfo = null!;
    public Label m_labelSlotName = null!, m_labelEquipPlate = null!, m_labelCost = null!;
    public Sprite m_spriteGrade = null!, m_coin = null!;

    /// <summary>The slot's option with the worn plate.</summary>
    public PlateUI_SlotInfo m_plateUISlotName = null!;

    /// <summary>The slot's option with plates of each grade.</summary>
    public RowPool<PlateSlotOption> m_listPlateUISlotInfos = null!;
    public Button m_btnCarving = null!;

    /// <summary>
    /// 0 means that no slot is selected; Show then hides the details and stops early.
    /// </summary>
    EquipType_e m_eSelectSlot;
    plateslotoption_data? m_beforePlateSlotOption;

    public override void Clear() => m_eSelectSlot = 0;

    public override void Show()
    {
        m_board.Show(m_eSelectSlot);
        m_objNone.Active = m_eSelectSlot == 0;
        m_objInfo.Active = m_eSelectSlot != 0;
        if (m_eSelectSlot == 0) return;
        plateslotoption_data? carving = PlateValues.CarvingAt(m_eSelectSlot);
        Item.Element plate = PlateValues.EquippedAt(m_eSelectSlot);
        m_labelSlotName.Text = ItemManager.GetPlateSlotName(m_eSelectSlot);
        m_spriteGrade.SpriteName = GameDataFunc.GetGradeIconName(carving?.Slot_grade ?? 0);
        m_plateUISlotName.SetInfo(carving, plate.IsValid ? plate.AbilityMeta.Grade : 0, plate.IsValid ? plate.AbilityMeta : null);
        m_labelEquipPlate.Text = plate.IsValid ? plate.Name : Text(NO_PLATE);
        m_labelEquipPlate.Color = GameDataFunc.GetItemGradeColor(plate.IsValid ? (ItemGrade_e)plate.Grade : ItemGrade_e.Normal);
        // Makes a row for each grade from 1 to Legend, whatever grade is worn. A slot without an
        // option gets no rows.
        m_listPlateUISlotInfos.Fill(carving is null ? [] : Enumerable.Range(1, (int)ItemGrade_e.Legend).Select(grade =>
            new PlateSlotOption(carving, (ItemGrade_e)grade, plate.IsValid ? plate.AbilityMeta : null)));
        ShowPrice();
    }

    protected override void OnCreated() => m_board.Pressed.Add(OnClickSlot);

    /// <summary>Returns the possible options of a slot with the price; null if the slot can have none.</summary>
    public static plateslotrate_data? GetPlateSlotRateData(EquipType_e place)
    {
        ConfigManager.Plate rules = ConfigManager.Instance.GetPlateInfo();
        return MetaTable.Instance.Get<plateslotrate_data>(place switch
        {
            EquipType_e.PlateSlot1 => rules.plateslot_rate_meta_id_slot_1,
            EquipType_e.PlateSlot2 => rules.plateslot_rate_meta_id_slot_2,
            EquipType_e.PlateSlot3 => rules.plateslot_rate_meta_id_slot_3,
            EquipType_e.PlateSlot4 => rules.plateslot_rate_meta_id_slot_4,
            EquipType_e.PlateSlot5 => rules.plateslot_rate_meta_id_slot_5,
            EquipType_e.PlateSlot6 => rules.plateslot_rate_meta_id_slot_6,
            _ => 0,
        });
    }

    void ShowPrice()
    {
        plateslotrate_data? row = GetPlateSlotRateData(m_eSelectSlot);
        m_btnCarving.Active = row is not null;
        if (row is null) return;
        // This decides only the color of the price. What the button says about a shortage comes
        // from GetShortagePriceMsg.
        bool enough = InventoryManager.CheckEnoughPrice(row.Cost_Type, row.Cost_value);
        m_btnCarving.DisabledReason = GameDataFunc.GetShortagePriceMsg(row.Cost_Type, row.Cost_value);
        m_coin.SpriteName = GameDataFunc.GetMoneyImgName(row.Cost_Type);
        m_labelCost.Text = UiFormat.Number(row.Cost_value);
        m_labelCost.Color = enough ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL : ConfigData.UIColor.STAT_DOWN_COLOR;
    }

    void OnClickSlot(EquipType_e place)
    {
        if (EnhanceAttempt.IsRunning) return;
        // A click on the selected slot deselects it.
        m_eSelectSlot = place == m_eSelectSlot ? 0 : place;
        Window.Show();
    }

    [Bound]
    void OnClickCarving()
    {
        // The local copy binds the callback to the slot for which the popup was opened, even if
        // the selection changes before it runs.
        EquipType_e place = m_eSelectSlot;
        UIManager.Instance?.Open<PlateUI_Popup_Carving, PlateUI_Popup_Carving.Param>(
            eUI_TYPE.PlateCarvingPopup, new(place, () => OnExecuteCarving(place)));
    }

    void OnExecuteCarving(EquipType_e place)
    {
        int slot = InventoryManager.GetEquipSlotIndex(place, DataManager.Instance.Access<Equip>().GetNowPlatePage());
        if (slot < 0) return;
        // Has to be read before the request: once the result is in, CarvingAt returns the new
        // option, which is what MakeSlotAniList relies on.
        m_beforePlateSlotOption = PlateValues.CarvingAt(place);
        EnhanceAttempt.Begin<Message.PlateShowResult>(
            Window, Id_e.sa_plateslot_optionadd, () => NetworkManager.Instance?.cq_plateslot_optionadd(slot), PlateValues.EquippedAt(place).DbId, [],
            run => ShowResult(run, place), Window.Show);
    }

    void ShowResult(EnhanceAttempt run, EquipType_e place)
    {
        // Without a window to take over the run, the attempt is ended here, because OnClickSlot
        // ignores clicks while one is running.
        if (UIManager.Instance?.Open<PlateUI_Carving_popup, PlateUI_Carving_popup.Param>(
            eUI_TYPE.PlateCarving, new(run, place, m_beforePlateSlotOption, MakeSlotAniList(place))) is null) run.End();
    }

    /// <summary>
    /// Returns the slot options that the animation shows: random ones, followed by the new option. The one before the new option is among the last ten in the
    /// slot's list. The result is empty if the new option isn't in the list.
    /// </summary>
    static List<plateslotoption_data> MakeSlotAniList(EquipType_e place)
    {
        const int CELLS = 5, LAST = 10;
        List<plateslotoption_data> others = [.. (GetPlateSlotRateData(place)?.Ratelist ?? [])
            .Select(lot => MetaTable.Instance.Get<plateslotoption_data>(lot.Plateslotoption_meta_id)).OfType<plateslotoption_data>()];
        // RemoveAll does two jobs: a count of 0 shows that the new option isn't in the slot's
        // list, and otherwise its removal keeps it from also being drawn as a filler.
        if (PlateValues.CarvingAt(place) is not { } made || others.RemoveAll(other => other.Meta_id == made.Meta_id) == 0) return [];
        List<plateslotoption_data> reel = [made];
        // A short list gives a shorter reel: with two other options, it has three entries instead
        // of five.
        while (reel.Count < CELLS && others.Count > 0)
        {
            // Only the first draw, when the reel holds just the new option, is limited to the end
            // of the list. With 30 others it picks an index from 20 to 29, with 7 others one from
            // 0 to 6. Later draws use all that are left.
            int drawn = App.Random.Next(reel.Count == 1 ? Math.Max(0, others.Count - LAST) : 0, others.Count);
            // Inserting at the front keeps the new option last and the first draw right before it:
            // after drawing A and then B, the reel is B, A, new option.
            reel.Insert(0, others[drawn]);
            // Taking the entry out keeps it from being drawn again and lets the loop end when the
            // others run out.
            others.RemoveAt(drawn);
        }
        return reel;
    }
}
