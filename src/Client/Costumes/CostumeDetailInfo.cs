using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using costume_meta;
using costumeset_meta;

namespace Ardo.Costumes;

/// <summary>Details of a costume: its stats compared with the equipped costume, its set, and the buttons to equip or dismantle it.</summary>
public sealed class CostumeDetailInfo : CostumeDetailBase
{
    const int WEAR = 22523, TAKE_OFF = 22524, TAKE_APART = 900969516, SET = 80045, WHERE_FROM = 78077, TRY_ON = 80110, INSTEAD = 80111;

    public CostumeInfo m_info = null!;
    public Sprite m_spFrame = null!;
    public TextureWidget m_texture = null!;
    /// <summary>How many copies the player has; empty for up to one.</summary>
    public Label m_lbCount = null!;

    public Label m_descriptionLabel = null!, m_labelEquip = null!;
    public RowPool<StatLine> m_CostumeStatList = null!;

    /// <summary>Shown for costumes that belong to a set.</summary>
    public Node m_objSet = null!;

    public Label m_labelSet = null!, m_labelSetPower = null!, m_labelSetChange = null!;
    public Sprite m_setWay = null!;
    public RowPool<CostumeSetStep> m_CostumeSetStatList = null!;
    public Button m_btnEquip = null!, m_btnDismantle = null!, m_btnWay = null!;
    public Label m_labelWay = null!;

    /// <summary>Names the costumes in the shop's basket that the displayed costume would replace.</summary>
    public Label m_labelInstead = null!;

    /// <summary>The background of the stats; hidden if the costume has none.</summary>
    public Node well = null!;

    costume_data? m_costumeMeta;
    Action? m_way;

    /// <summary>Whether the details belong to a preview, and so have no buttons to equip or dismantle the costume.</summary>
    bool m_bPreview;

    /// <summary>Opens the window with the details of a costume.</summary>
    /// <param name="nCostumeMetaID">Id of the costume.</param>
    /// <param name="way">Opens the place where the player can get the costume; null for none.</param>
    public static void Show(int nCostumeMetaID, Action? way = null)
    {
        if (MetaTable.Instance.Get<costume_data>(nCostumeMetaID) is { } costume)
            UIManager.Instance?.Open<ItemDetailInfoUI_Renewal, ItemDetailInfoParam_Costume>(eUI_TYPE.ItemDetail_Renewal, new(costume, way));
    }

    /// <summary>Opens the window without the buttons to equip or dismantle the costume.</summary>
    public static void ShowPreview(int nCostumeMetaID)
    {
        Show(nCostumeMetaID);
        Current?.HideButtons();
    }

    /// <summary>
    /// Shows the details of a costume in the shop, with a button to try it on. Its values are compared with those of the costumes that it would replace in the
    /// basket, or else with the equipped costume.
    /// </summary>
    /// <param name="data">The costume.</param>
    /// <param name="replaced">The costumes that would leave the basket.</param>
    /// <param name="tryOn">Puts the costume into the basket.</param>
    public static void ShowForShop(CostumeData data, IEnumerable<CostumeData> replaced, Action tryOn)
    {
        Show(data.First.Meta_id, tryOn);
        if (Current is not { } page) return;
        page.HideButtons();
        page.m_labelWay.Text = LocalizeText.Translation(TRY_ON);
        CostumeData[] others = [.. replaced];
        if (others.Length == 0) return;
        page.m_labelInstead.Text = LocalizeText.Translation(INSTEAD, string.Join(", ", others.Select(other => other.Name)));
        page.ShowValues(data.First, [.. others.SelectMany(other => other.Costumes)]);
    }

    /// <summary>The page in the open window.</summary>
    static CostumeDetailInfo? Current =>
        UIManager.Instance?.Get<ItemDetailInfoUI_Renewal>(eUI_TYPE.ItemDetail_Renewal)?.m_costume as CostumeDetailInfo;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    static bool IsOwned(costume_data costume) => InventoryManager.Instance.GetCostumeCount(costume.Meta_id) > 0;

    public override void Set(costume_data costume, Action? way)
    {
        (m_costumeMeta, m_way, m_btnWay.Active, m_bPreview) = (costume, way, way is not null, false);
        (m_labelWay.Text, m_labelInstead.Text) = (LocalizeText.Translation(WHERE_FROM), "");
        CostumeUI_ItemSlot.Draw(new([costume]), m_spFrame, m_texture);
        m_lbCount.Text = InventoryManager.Instance.GetCostumeCount(costume.Meta_id) is > 1 and var count ? $"{count}" : "";
        m_descriptionLabel.Text = costume.Description;
        ShowValues(costume, [.. CostumeStats.ReplacedCostumes(costume)]);
        ShowSet(costume);
        bool worn = Worn.ContainCotume(costume.Meta_id);
        m_btnEquip.Active = IsOwned(costume);
        m_labelEquip.Text = LocalizeText.Translation(worn ? TAKE_OFF : WEAR);
        m_btnDismantle.Active = IsOwned(costume) && !worn && InventoryManager.Instance.CostumeGachaFlag;
    }

    public override void Refresh()
    {
        if (!m_bPreview && m_costumeMeta is { } costume) Set(costume, m_way);
    }

    void HideButtons() => (m_bPreview, m_btnEquip.Active, m_btnDismantle.Active) = (true, false, false);

    /// <summary>Shows power and stats of the costume, and how they differ from those of other costumes.</summary>
    void ShowValues(costume_data costume, IReadOnlyCollection<costume_data> others)
    {
        m_info.Set(new([costume]), others: others);
        m_CostumeStatList.Fill(CostumeStats.LinesOf([costume.Ability_meta_id], others.Select(other => other.Ability_meta_id)));
        well.Active = m_CostumeStatList.Data.Count > 0;
    }

    /// <summary>Shows the stats of the costume's set. The level that this costume would complete is highlighted.</summary>
    void ShowSet(costume_data costume)
    {
        m_objSet.Active = MetaTable.Instance.Get<costumeset_data>(costume.CostumeSet_meta_id) is { Ability_list.Count: > 0 };
        if (!m_objSet.Active) return;
        costumeset_data set = MetaTable.Instance.Get<costumeset_data>(costume.CostumeSet_meta_id)!;
        int count = Worn.GetCostumeSetCount(set.Meta_id), next = Worn.ContainCotume(costume.Meta_id) ? count : count + 1;
        int power = CostumeStats.PowerOf(CostumeStats.StepOf(set, next)), change = power - CostumeStats.PowerOf(CostumeStats.StepOf(set, count));
        m_labelSetPower.Text = UiFormat.Number(power);
        m_setWay.Active = m_labelSetChange.Active = change != 0;
        m_labelSetChange.Text = UiFormat.Number(change);
        m_labelSet.Text = LocalizeText.Translation(SET, set.Meta_name, count, set.Ability_list[^1].Set_level);
        m_CostumeSetStatList.Fill(set.Ability_list.SelectMany(step => CostumeStats.LinesOf([step.Ability_meta_id]).Take(1)
            .Select(line => new CostumeSetStep(step.Set_level, line, step.Set_level <= count, step.Set_level > count && step.Set_level <= next))));
    }

    [Bound]
    void OnEquipButtonClicked()
    {
        if (m_costumeMeta is not { } costume) return;
        if (Worn.ContainCotume(costume.Meta_id)) InventoryManager.UnequipCostume(costume.Meta_id);
        else InventoryManager.EquipCostume([costume.Meta_id]);
    }

    [Bound]
    void OnDismantleButtonClicked()
    {
        if (m_costumeMeta is not { } costume || Worn.ContainCotume(costume.Meta_id)) return;
        MsgBoxUI.Open(new()
        {
            btnType = MsgBoxUI.eBTN_TYPE.TwoBigButton, ePopUpType = MsgBoxUI.ePOPUP_TYPE.Dismantal, moneyType = money_meta.money_type_e.powder,
            title = LocalizeText.Translation(TAKE_APART), description = ItemManager.GetItemNameWithColor(CostumeLookups.GetCostumeItemMetaId(costume)),
            text1 = UiFormat.Number(costume.Disassemble_value),
            texItemImgName = new CostumeData([costume]).Picture is { } picture ? [picture] : [], bgSpriteName = m_spFrame.SpriteName,
            onEvent1 = () => NetworkManager.Instance?.cq_costumegacha_disassemble(new() { [costume.Meta_id] = 1 }),
        });
    }

    [Bound]
    void OnClickButtonMover()
    {
        OnClose();
        m_way?.Invoke();
    }

    [Bound]
    void OnClose() => UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Renewal);
}
