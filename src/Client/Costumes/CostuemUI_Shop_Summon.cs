/*
 * Keeps the gachas reported by the server and shows those that fit the class chosen in the stage's
 * drop-down list. Refresh fills the type tabs from Entries, FillList fills the list for the chosen
 * tab, and SelectSlotSetting brings the stage, prices and progress in line with the chosen entry.
 * Choosing a tab or an entry enters this chain at the matching step. Buttons only send requests or
 * open windows; the stored data changes when a CostumeGacha or CostumeGachaRefresh message
 * arrives.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_inventory;
using costume_meta;
using costumegacha_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>The tab for costume gachas: shows the possible costumes and their chances, and starts a draw.</summary>
public sealed class CostuemUI_Shop_Summon : CostumeUI_Form
{
    /// <summary>
    /// Ids of texts. HAD and LATER explain why the reward button is disabled: the reward was
    /// already taken, or it isn't ready yet.
    /// </summary>
    const int REWARD = 900970674, REWARD_TAKEN = 900970675, NOT_YOURS = 900980470, HAD = 4704, LATER = 4703;

    /// <summary>Tabs for the gacha types that are open now.</summary>
    public RowPool<costumegacha_type_e> m_SummonToggle = null!;

    public RowPool<CostumeGachaData> m_CostumeSummonList = null!;
    public Node m_objPackageInfo = null!;

    /// <summary>The icon of the gacha's type.</summary>
    public Sprite m_spIcon = null!;

    public Label m_labelCostumeTitle = null!, m_labelSummonTime = null!, m_lbCount = null!, m_lbSummon = null!;
    public Bar m_SummonPrograss = null!;
    public Button m_btnSummonPeriod = null!;

    /// <summary>The panel with the exact period.</summary>
    public Node m_SummonPeriod = null!;

    public Label m_labelSummonHours = null!;
    public Button m_btnSummonDecusion = null!;
    public PriceAsset m_one = null!, m_ten = null!;

    /// <summary>
    /// Empty until the first CostumeGacha message, so the tabs and the list can be empty too.
    /// </summary>
    List<costumegacha_product_info> m_costumeGachaDatas = [];

    /// <summary>
    /// Depends on the selection, which is why SelectSlotSetting calls Window.ShowMoney whenever the
    /// selection may have changed.
    /// </summary>
    public override IEnumerable<money_type_e> Money => [Selected?.CostumeGachaMetaData.Summon_price_type ?? money_type_e.golden_ticket, money_type_e.diamond];

    CostumeGachaData? Selected => m_CostumeSummonList.ChosenData;

    /// <summary>The drop-down list that selects the class of the displayed character. Draws are only possible for the player's own class.</summary>
    CostumeUI_Job_DropBox Who => Stage.m_jobDropBox;

    public override void Show()
    {
        Who.Node.Active = true;
        Who.Reset();
        // Assigned rather than added, so showing the tab repeatedly doesn't pile up handlers. The
        // selection is dropped because the entries of another class may differ.
        Who.Changed = () =>
        {
            m_CostumeSummonList.ChooseAt(-1);
            Refresh();
        };
        m_SummonToggle.ChooseAt(-1);
        m_CostumeSummonList.ChooseAt(-1);
        base.Show();
    }

    /// <summary>
    /// The drop-down list belongs to the stage, not to this tab, so it has to be hidden separately.
    /// </summary>
    public override void Hide() => Who.Node.Active = false;

    public override void Refresh()
    {
        // Built from the entries of the displayed class, so a type without a preview for that
        // class gets no tab.
        m_SummonToggle.Fill(Entries().Select(entry => entry.CostumeGachaMetaData.Costumegacha_type).Distinct().Order());
        if (!m_SummonToggle.HasChosen) m_SummonToggle.Choose(_ => true);
        FillList();
    }

    protected override void OnCreated()
    {
        Window.On<Message.CostumeGacha>(message => CostumeGacha(message.list));
        Window.On<Message.CostumeGachaRefresh>(message => CostumeGachaRefresh(message.info));
        m_SummonToggle.Chosen.Add(_ =>
        {
            m_CostumeSummonList.ScrollToStart();
            FillList();
        });
        m_CostumeSummonList.Chosen.Add(_ => SelectSlotSetting());
    }

    /// <summary>
    /// Yields one entry for each fitting preview, not for each gacha. With previews for characters
    /// 0, 2 and 3 while character 2 is displayed, the first two are listed, as 0 fits everyone.
    /// Gachas without a table row are left out.
    /// </summary>
    IEnumerable<CostumeGachaData> Entries()
    {
        foreach (costumegacha_product_info info in m_costumeGachaDatas)
        {
            if (MetaTable.Instance.Get<costumegacha_data>(info.Costumegacha_meta_id) is not { } row) continue;
            foreach (CostumeGachaPreview preview in row.Previews ?? [])
                if (CostumeData.IsFor(preview.Character_meta_id, Who.Character)) yield return new(info, row, preview);
        }
    }

    void CostumeGacha(List<costumegacha_product_info> list)
    {
        // Stored even while the tab is hidden; only the redrawing is left out.
        m_costumeGachaDatas = list;
        if (Node.Active) Refresh();
    }

    /// <summary>Updates a gacha's number of draws, and whether its guaranteed reward was received.</summary>
    void CostumeGachaRefresh(costumegacha_product_info info)
    {
        int known = m_costumeGachaDatas.FindIndex(other => other.Costumegacha_meta_id == info.Costumegacha_meta_id);
        if (known < 0) return;
        // The entries in the list still hold the old object, so they have to be rebuilt by Refresh
        // to show the new count.
        m_costumeGachaDatas[known] = info;
        if (Node.Active) Refresh();
    }

    void FillList()
    {
        m_CostumeSummonList.Fill(Entries().Where(entry => entry.CostumeGachaMetaData.Costumegacha_type == m_SummonToggle.ChosenData));
        if (!m_CostumeSummonList.HasChosen) m_CostumeSummonList.Choose(_ => true);
        // Called even if the selection is the same as before, because its number of draws or the
        // displayed class may have changed.
        SelectSlotSetting();
    }

    void SelectSlotSetting()
    {
        m_objPackageInfo.Active = Selected is not null;
        Window.ShowMoney();
        Dictionary<int, int> worn = [];
        // Without a selection this stays empty, and the stage and slots are still updated, so that
        // costumes of an earlier selection don't remain. The details below need an entry.
        foreach (costume_data row in Selected?.CosutmeMetas ?? [])
            worn[(int)CostumeLookups.GetCostumeTypeFromCostumeMeta(row, Who.Character)] = row.Meta_id;
        Stage.m_slots.Pressed = static piece => CostumeDetailInfo.ShowPreview(piece.Meta_id);
        Stage.m_slots.Set(worn);
        Stage.m_gives.SetOutfit(worn);
        Stage.Show(worn, Who.Character, sits: worn.ContainsKey((int)costume_equip_index_e.COSTUME_CHAIR_INDEX), tries: true);
        if (Selected is not { } entry) return;
        costumegacha_data trunk = entry.CostumeGachaMetaData;
        m_labelCostumeTitle.Text = entry.CostumeGachaPreview.Previews_name;
        m_spIcon.SpriteName = GameDataFunc.GetCostumeGachaIcon(trunk.Costumegacha_type);
        SetPeriod(entry.ProductInfo);
        m_one.Set(trunk.Summon_price_type, trunk.Summon_1);
        m_ten.Set(trunk.Summon_price_type, trunk.Summon_10);
        int drawn = entry.ProductInfo.Costumegacha_summon_count;
        // A goal of 0 means that there is no guaranteed reward: bar and button disappear, and the
        // division is avoided. The cast keeps the fraction, so 30 draws of 100 give 0.3 instead of
        // 0.
        m_SummonPrograss.Node.Active = m_btnSummonDecusion.Active = entry.Goal > 0;
        m_SummonPrograss.Value = entry.Goal > 0 ? (float)drawn / entry.Goal : 0;
        m_lbCount.Text = entry.Goal > 0 ? $"{drawn}/{entry.Goal}" : "";
        m_lbSummon.Text = entry.Goal == 0 ? "" : LocalizeText.Translation(entry.ProductInfo.Reward_complete ? REWARD_TAKEN : REWARD);
        m_btnSummonDecusion.DisabledReason = entry.IsRewardReady ? "" : LocalizeText.Translation(entry.ProductInfo.Reward_complete ? HAD : LATER);
    }

    /// <summary>Shows the days between which a gacha is open, and a button for the hours.</summary>
    void SetPeriod(costumegacha_product_info info)
    {
        m_btnSummonPeriod.Active = info.Start_date != 0;
        // Closes the panel on each update, so it doesn't stay open when another gacha is selected.
        m_SummonPeriod.Active = false;
        // The texts need both dates; if either is 0, they stay empty.
        bool ends = info.Start_date != 0 && info.End_date != 0;
        (DateTime start, DateTime end) = (UiFormat.Local(info.Start_date), UiFormat.Local(info.End_date));
        m_labelSummonTime.Text = ends ? UiFormat.Period(UiFormat.Day(start), UiFormat.Day(end)) : "";
        m_labelSummonHours.Text = ends ? UiFormat.Period(UiFormat.DateAndHour(start), UiFormat.DateAndHour(end)) : "";
    }

    [Bound]
    void OnClickButtonSummonPeriod() => m_SummonPeriod.Active ^= true;

    void Draw(costumegacha_summon_type_e times)
    {
        // A draw gives costumes only for the player's own character, even while another one is displayed.
        if (Who.Character != CostumeStage.Own) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_YOURS));
        else if (Selected is { } entry) CostumeGachaCost.Ask(entry.CostumeGachaMetaData, times);
    }

    [Bound]
    void OnClickButtonSummonBuy() => Draw(costumegacha_summon_type_e.summon_1);

    [Bound]
    void OnClickButtonMultiSummonBuy() => Draw(costumegacha_summon_type_e.summon_10);

    [Bound]
    void OnClickButtonSummonPersent()
    {
        // Uses the displayed character, so the chances can be viewed for classes for which Draw
        // refuses.
        if (Selected is { } entry) CostumeUI_Popup_Probability.Show(entry.CostumeGachaMetaData, Who.Character);
    }

    [Bound]
    void OnClickSummonDecusion()
    {
        // Changes nothing here; the progress and the button follow when the server's refresh
        // message arrives.
        if (Selected is { IsRewardReady: true } entry) NetworkManager.Instance?.cq_costumegacha_reward(entry.CostumeGachaMetaData.Meta_id);
    }
}
