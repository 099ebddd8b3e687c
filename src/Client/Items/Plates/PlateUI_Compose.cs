using ardo_define;
using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using platecompose_meta;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Items;

/// <summary>Combines three plates into a new one.</summary>
public sealed class PlateUI_Compose : PlateUI_Form
{
    const int THREE_FIRST = 900986435, NO_KEY_FITS = 900986450, FEW_KEYS = 900996596, TOO_FEW = 78420, SPECIAL = 78421, NO_KEY = 78422, LEAVE_OUT = 78442;
    const int TITLE = 78401, SURE = 78448;

    public List<ItemSlotUI> m_listPlateSlot = [];

    /// <summary>The names of the plates, with what each adds to the chance of a special one.</summary>
    public List<Label> m_listPlateName = [];
    public Node m_objNone = null!, m_objInfo = null!, m_objBackActive = null!, m_objKeyGrade = null!;
    public Label m_labelComposeMinGrade = null!, m_labelComposeMaxGrade = null!, m_labelComposeMinKeyGrade = null!, m_labelComposeMaxKeyGrade = null!;
    public Label m_labelComposeRate = null!, m_labelCost = null!, m_lbKeyItem = null!, m_lbKeyCount = null!;
    public Sprite m_coin = null!;
    public ItemSlotUI m_keyItemIcon = null!;
    public Toggle m_checkBox = null!;
    public Button m_btnCompose = null!;

    readonly long[] m_plates = new long[PlateComposition.Needed];

    PlateComposition? m_composition;
    string m_strMissing = "";

    /// <summary>Table id of the plate that resulted from the last composition.</summary>
    int m_nMade;

    bool IsFull => Array.TrueForAll(m_plates, id => id != 0);

    keycompose_info? Key => m_composition?.Key;

    public override void Clear()
    {
        Array.Clear(m_plates);
        m_checkBox.Set(false, notify: false);
    }

    public override void Show()
    {
        List<Item.Element> plates = [];
        for (int i = 0; i < m_plates.Length; i++)
        {
            if (!ItemManager.GetElement(m_plates[i], out Item.Element plate)) m_plates[i] = 0;
            else plates.Add(plate);
            if (plate.IsValid) m_listPlateSlot[i].Set(plate);
            else m_listPlateSlot[i].SetEmpty();
            string name = plate.IsValid ? ItemManager.GetItemNameWithColor(plate.AbilityMeta.Meta_id) : "";
            m_listPlateName[i].Text = $"{name}  {PlateValues.SpecialRateOf(plate.IsValid ? plate.AbilityMeta : null)}%".Trim();
        }
        m_composition = IsFull ? PlateComposition.Of(plates.ConvertAll(plate => plate.AbilityMeta)) : null;
        m_objNone.Active = !IsFull;
        m_objInfo.Active = m_objBackActive.Active = IsFull;
        ShowKey();
        ShowInfo();
    }

    /// <summary>Whether the plate can be combined: it must be neither worn on any page nor locked.</summary>
    public override bool Shows(Item.Element plate) => !plate.IsEquipped && !plate.Lock;

    public override void Mark(SlotCell cell, Item.Element plate)
    {
        bool chosen = m_plates.Contains(plate.DbId);
        cell.m_slot.SetSelect(chosen);
        cell.m_slot.SetCheck(chosen);
        cell.SetBlock(IsFull && !chosen);
    }

    /// <summary>Adds a plate or, if it is selected already, removes it. A fourth plate is refused with a message.</summary>
    public override void Press(Item.Element plate)
    {
        int place = Array.IndexOf(m_plates, plate.DbId);
        if (place < 0 && IsFull)
        {
            InGameNoticeUI.ShowFeedbackMessage(Text(LEAVE_OUT));
            return;
        }
        if (place >= 0) m_plates[place] = 0;
        else m_plates[Array.IndexOf(m_plates, 0)] = plate.DbId;
        Window.Show();
    }

    /// <summary>Selects the three plates with the least combat power.</summary>
    public void OnAddMaterialPlate(IEnumerable<Item.Element> plates)
    {
        Clear();
        int place = 0;
        foreach (Item.Element plate in plates.OrderBy(plate => plate.GetBaseCombatPower()).ThenBy(plate => plate.DbId).Take(m_plates.Length))
            m_plates[place++] = plate.DbId;
        Window.Show();
    }

    protected override void OnCreated()
    {
        foreach (ItemSlotUI slot in m_listPlateSlot) slot.m_tooltip?.Enabled = false;
        m_checkBox.Changed.Add(OnCheckKey);
        Window.On<Message.PlateComposeResult>(result => m_nMade = result.nResultMetaID);
    }

    void ShowInfo()
    {
        m_strMissing = IsFull ? "" : Text(TOO_FEW);
        if (m_composition is { } composition)
        {
            Show(composition.Grades(withKey: false), m_labelComposeMinGrade, m_labelComposeMaxGrade);
            Show(composition.Grades(withKey: true), m_labelComposeMinKeyGrade, m_labelComposeMaxKeyGrade);
            if (Key is { Min_level: > 0 } key) m_labelComposeMinKeyGrade.Text += $" {ItemManager.GetStrTier(key.Min_level)}";
            m_labelComposeRate.Text = Text(SPECIAL, composition.SpecialRate);
            m_coin.SpriteName = GameDataFunc.GetMoneyImgName(composition.Row.Cost_Type);
            m_labelCost.Text = UiFormat.Number(composition.Row.Cost_value);
            m_strMissing = GameDataFunc.GetShortagePriceMsg(composition.Row.Cost_Type, composition.Row.Cost_value);
            m_labelCost.Color = m_strMissing == "" ? ConfigData.UIColor.ITEM_GRADE_COLOR_NORMAL : ConfigData.UIColor.STAT_DOWN_COLOR;
        }
        m_objKeyGrade.Active = Key is not null;
        // The button looks disabled but stays clickable, because a click shows what is missing.
        m_btnCompose.SetState(m_composition is null || m_strMissing != "" ? Button.State.Disabled : Button.State.Normal, immediate: false);
    }

    void ShowKey()
    {
        item_data? row = MetaTable.Instance.Get<item_data>(Key?.Key_Item_meta ?? 0);
        if (row is null) m_keyItemIcon.SetEmpty();
        else m_keyItemIcon.Set(row, row.Grade, 0, 0);
        m_lbKeyItem.Text = row is null ? Text(NO_KEY) : ItemManager.GetItemNameWithColor(row.Meta_id);
        (int held, int needed) = (HeldKeys(), Key?.Key_Item_Value ?? 0);
        m_lbKeyCount.Text = row is null ? "" : UiFormat.Price(held, needed);
        if (row is null || held < needed) m_checkBox.Set(false, notify: false);
    }

    void OnCheckKey()
    {
        if (!m_checkBox.Value) return;
        int why = !IsFull ? THREE_FIRST : Key is null ? NO_KEY_FITS : HeldKeys() < Key.Key_Item_Value ? FEW_KEYS : 0;
        if (why == 0) return;
        m_checkBox.Set(false, notify: false);
        InGameNoticeUI.ShowFeedbackMessage(Text(why));
    }

    int HeldKeys() => Key is null ? 0 : InventoryManager.GetInventoryItemCount(Key.Key_Item_meta);

    /// <summary>Shows the two grades that the new plate may have, or one in the middle if they are equal.</summary>
    static void Show((ItemGrade_e From, ItemGrade_e To) grades, Label from, Label to)
    {
        PlateValues.ShowGrade(from, grades.From);
        PlateValues.ShowGrade(to, grades.To);
        to.Active = grades.From != grades.To;
        from.Node.LocalPosition = from.Node.LocalPosition with { X = to.Active ? -to.Node.LocalPosition.X : 0 };
    }

    [Bound]
    void OnClickMaterial(int place)
    {
        m_plates[place] = 0;
        Window.Show();
    }

    [Bound]
    void OnClickButtonCompose()
    {
        if (m_composition is not { } composition || m_strMissing != "")
        {
            InGameNoticeUI.ShowFeedbackMessage(m_strMissing);
            return;
        }
        string names = string.Join(", ", m_plates.Select(id => ItemManager.GetElement(id, out Item.Element plate) ? ItemTexts.FullNameOf(plate) : ""));
        MsgBoxUI.Open(new(eBTN_TYPE.MoneyButton, Text(TITLE), Text(SURE, names), Composing())
        {
            moneyType = composition.Row.Cost_Type, text1 = UiFormat.Number(composition.Row.Cost_value),
        });
    }

    /// <summary>Returns the action that sends the request. It uses a copy of the current selection, which may change before the player confirms.</summary>
    Action Composing()
    {
        long[] plates = [.. m_plates];
        // The server takes the keys from all stacks, so the id of one stack is enough.
        List<long> materials = [.. plates, .. m_checkBox.Value && Key is { } key
            ? DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(key.Key_Item_meta).Take(1) : []];
        return () => EnhanceAttempt.Begin<Message.PlateComposeResult>(
            Window, Id_e.sa_plate_compose, () => NetworkManager.Instance?.cq_plate_compose(materials), plates[0], plates, ShowResult, Finish);
    }

    void ShowResult(EnhanceAttempt run)
    {
        if (MetaTable.Instance.Get<item_data>(m_nMade) is not { } made
            || UIManager.Instance?.Open<PlateComposeResultUI, PlateComposeResultUI.Param>(eUI_TYPE.PlateComposeResult, new(run, made)) is null) run.End();
    }

    void Finish()
    {
        Clear();
        Window.Show();
    }
}
