using ardo_define;
using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using platecompose_meta;
using static Ardo.Ui.MsgBoxUI;

namespace Ardo.Items;

/// <summary>Combines three plates into a new one, optionally with a key. A click on a plate in the list opens a preview first.</summary>
public sealed class PlateUI_Compose : PlateUI_Form
{
    const int THREE_FIRST = 900986435, NO_KEY_FITS = 900986450, FEW_KEYS = 900996596, TOO_FEW = 78420, SPECIAL = 78421, NO_KEY = 78422, LEAVE_OUT = 78442;
    const int TITLE = 78401, SURE = 78448, IN_USE = 78094;

    public List<ItemSlotUI> m_listPlateSlot = [];

    /// <summary>The names of the plates, with what each adds to the chance of a special one.</summary>
    public List<Label> m_listPlateName = [];
    public Node m_objNone = null!, m_objInfo = null!, m_objBackActive = null!, m_objKeyGrade = null!;
    public Label m_labelComposeMinGrade = null!, m_labelComposeMaxGrade = null!, m_labelComposeMinKeyGrade = null!, m_labelComposeMaxKeyGrade = null!;
    public Label m_labelComposeRate = null!, m_labelCost = null!, m_lbKeyItem = null!, m_lbKeyCount = null!;
    public Sprite m_coin = null!;
    public ItemSlotUI m_keyItemIcon = null!;

    /// <summary>The panel that shows a plate before it is added.</summary>
    public Node m_objMiniInfo = null!;
    public ItemSlotUI m_itemSlotUI = null!;
    public PlateUI_ItemInfo m_plateItemInfo = null!;
    public Toggle m_checkBox = null!;
    public Button m_btnCompose = null!;

    readonly long[] m_plates = new long[PlateComposition.Needed];

    /// <summary>Ids of the plate in the preview and of the selected key; 0 for none.</summary>
    long m_lSelectDbID, m_lKey;

    PlateComposition? m_composition;
    string m_strMissing = "";

    /// <summary>Table id of the plate that resulted from the last composition.</summary>
    int m_nMade;

    bool IsFull => Array.TrueForAll(m_plates, id => id != 0);

    keycompose_info? Key => m_composition?.Key;

    public override void Clear()
    {
        Array.Clear(m_plates);
        m_lSelectDbID = m_lKey = 0;
        m_checkBox.Set(false, notify: false);
    }

    /// <summary>Closes the preview. Returns false if it isn't open.</summary>
    public bool ClosePreview()
    {
        if (m_lSelectDbID == 0) return false;
        OnClickCloseMiniDetail();
        return true;
    }

    public override void Show()
    {
        for (int i = 0; i < m_plates.Length; i++)
        {
            if (!ItemManager.GetElement(m_plates[i], out Item.Element plate)) m_plates[i] = 0;
            if (plate.IsValid) m_listPlateSlot[i].Set(plate);
            else m_listPlateSlot[i].SetEmpty();
            string name = plate.IsValid ? ItemManager.GetItemNameWithColor(plate.AbilityMeta.Meta_id) : "";
            m_listPlateName[i].Text = $"{name}  {PlateValues.SpecialRateOf(plate.IsValid ? plate.AbilityMeta : null)}%".Trim();
        }
        UpdateComposition();
        m_objNone.Active = !IsFull;
        m_objInfo.Active = m_objBackActive.Active = IsFull;
        ShowKey();
        ShowInfo();
        ShowPreview();
    }

    /// <summary>Whether the current list shows the item. The first list contains the plates that aren't worn on any page, the second one the keys.</summary>
    public override bool Shows(Item.Element item) => !item.IsEquipped && (Window.ShowsKeys ? IsKey(item) : PlateValues.IsPlate(item.AbilityMeta));

    public override void Mark(SlotCell cell, Item.Element plate)
    {
        bool chosen = m_plates.Contains(plate.DbId) || m_lKey == plate.DbId;
        cell.m_slot.SetSelect(chosen);
        cell.m_slot.SetCheck(m_lSelectDbID == plate.DbId);
        cell.SetBlock(!chosen && (plate.Lock || (IsKey(plate) && plate.MetaId != Key?.Key_Item_meta)));
    }

    /// <summary>
    /// Shows a plate in the preview or, if it is selected already, removes it. A fourth plate and locked items are refused with a message.
    /// </summary>
    public override void Press(Item.Element plate)
    {
        if (plate.Lock)
        {
            InGameNoticeUI.ShowFeedbackMessage(Text(IN_USE));
            return;
        }
        if (IsKey(plate))
        {
            PressKey(plate);
            return;
        }
        int place = Array.IndexOf(m_plates, plate.DbId);
        if (place < 0 && IsFull)
        {
            InGameNoticeUI.ShowFeedbackMessage(Text(LEAVE_OUT));
            return;
        }
        if (place >= 0) OnClickMaterial(place);
        else
        {
            m_lSelectDbID = m_lSelectDbID == plate.DbId ? 0 : plate.DbId;
            Window.Show();
        }
    }

    static bool IsKey(Item.Element item) => item.AbilityMeta.Item_type == ItemType_e.plate_compose_key;

    void PressKey(Item.Element key)
    {
        int why = !IsFull ? THREE_FIRST : key.MetaId != Key?.Key_Item_meta ? NO_KEY_FITS : 0;
        m_lKey = why == 0 && m_lKey != key.DbId ? key.DbId : 0;
        if (why != 0) InGameNoticeUI.ShowFeedbackMessage(Text(why));
        Window.Show();
    }

    /// <summary>Selects the three plates with the least combat power.</summary>
    public void OnAddMaterialPlate(IEnumerable<Item.Element> plates)
    {
        Array.Clear(m_plates);
        m_lSelectDbID = m_lKey = 0;
        int place = 0;
        foreach (Item.Element plate in plates.OrderBy(plate => plate.GetBaseCombatPower()).ThenBy(plate => plate.DbId).Take(m_plates.Length))
            m_plates[place++] = plate.DbId;
        ChooseKey();
        Window.Show();
    }

    protected override void OnCreated()
    {
        foreach (ItemSlotUI slot in m_listPlateSlot.Append(m_itemSlotUI)) slot.m_tooltip?.Enabled = false;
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
        if (!ItemManager.GetElement(m_lKey, out Item.Element chosen) || chosen.MetaId != row?.Meta_id) m_lKey = 0;
        (int held, int needed) = (HeldKeys(), Key?.Key_Item_Value ?? 0);
        m_lbKeyCount.Text = row is null ? "" : UiFormat.Price(held, needed);
        if (row is null || held < needed) m_checkBox.Set(false, notify: false);
    }

    void ShowPreview()
    {
        if (!ItemManager.GetElement(m_lSelectDbID, out Item.Element plate)) m_lSelectDbID = 0;
        m_objMiniInfo.Active = m_lSelectDbID != 0;
        if (m_lSelectDbID == 0) return;
        m_itemSlotUI.Set(plate);
        m_plateItemInfo.SetInfo(plate.AbilityMeta);
    }

    void UpdateComposition() => m_composition = !IsFull ? null : PlateComposition.Of(
        [.. m_plates.Select(id => ItemManager.GetElement(id, out Item.Element plate) ? plate.AbilityMeta : null).OfType<item_data>()]);

    /// <summary>Selects a key that fits the three plates; none if there are fewer plates.</summary>
    void ChooseKey()
    {
        UpdateComposition();
        m_lKey = Key is { } key ? DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(key.Key_Item_meta).FirstOrDefault() : 0;
    }

    void OnCheckKey()
    {
        if (!m_checkBox.Value) return;
        int why = !IsFull ? THREE_FIRST : Key is null ? NO_KEY_FITS : HeldKeys() < Key.Key_Item_Value ? FEW_KEYS : 0;
        if (why == 0) return;
        m_checkBox.Set(false, notify: false);
        InGameNoticeUI.ShowFeedbackMessage(Text(why));
    }

    /// <summary>Returns the number of keys that the player has; 0 while no key is selected.</summary>
    int HeldKeys() => Key is null || m_lKey == 0 ? 0 : InventoryManager.GetInventoryItemCount(Key.Key_Item_meta);

    /// <summary>Shows the lowest and the highest possible grade, or one in the middle if they are equal. Plates with a level also have a tier.</summary>
    static void Show(((ItemGrade_e Grade, int Level) From, (ItemGrade_e Grade, int Level) To) grades, Label from, Label to)
    {
        foreach ((Label label, (ItemGrade_e grade, int level)) in new[] { (from, grades.From), (to, grades.To) })
        {
            PlateValues.ShowGrade(label, grade);
            if (level > 0) label.Text += $" {ItemManager.GetStrTier(level)}";
        }
        to.Active = grades.From != grades.To;
        from.Node.LocalPosition = from.Node.LocalPosition with { X = to.Active ? -to.Node.LocalPosition.X : 0 };
    }

    /// <summary>Removes a plate, and the key with it.</summary>
    [Bound]
    void OnClickMaterial(int place)
    {
        m_plates[place] = m_lKey = m_lSelectDbID = 0;
        Window.Show();
    }

    [Bound]
    void OnClickKeySlot()
    {
        m_lKey = 0;
        Window.Show();
    }

    /// <summary>Adds the plate in the preview.</summary>
    [Bound]
    void OnClickAddMaterial()
    {
        if (Array.IndexOf(m_plates, 0) is >= 0 and var place && !m_plates.Contains(m_lSelectDbID)) m_plates[place] = m_lSelectDbID;
        OnClickCloseMiniDetail();
    }

    [Bound]
    void OnClickCloseMiniDetail()
    {
        m_lSelectDbID = 0;
        ChooseKey();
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
        List<long> materials = [.. plates, .. m_checkBox.Value && m_lKey != 0 ? [m_lKey] : Array.Empty<long>()];
        return () => EnhanceAttempt.Begin<Message.PlateComposeResult>(
            Window, Id_e.sa_plate_compose, () => NetworkManager.Instance?.cq_plate_compose(materials), plates[0], plates, ShowResult, Window.Show);
    }

    void ShowResult(EnhanceAttempt run)
    {
        if (MetaTable.Instance.Get<item_data>(m_nMade) is not { } made
            || UIManager.Instance?.Open<PlateComposeResultUI, PlateComposeResultUI.Param>(eUI_TYPE.PlateComposeResult, new(run, made)) is null) run.End();
    }
}
