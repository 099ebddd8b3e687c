using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using costumeCollection_meta;
using costume_meta;
using itempathgroup_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>The page for collections of costumes, pets and vehicles. A complete collection gives a reward and a permanent stat.</summary>
public sealed class CostumeUI_Collect : CostumeUI_Form
{
    const int SUM = 80092, NORMAL = 900999077, QUALITY = 900999080, HAD = 4022, MISSES = 4021, NONE = 80085;

    public UIToggleGroup m_toggleGroup = null!;
    public RowPool<costumeCollection_data> m_itemList = null!;
    public Label m_labelCollectionCount = null!, m_labelNowCombatPower = null!, m_labelName = null!, m_labelPower = null!;
    public RowPool<CollectionEntry> m_itemIcons = null!;
    public RowPool<RewardItem.IRewardData> m_rewardItem = null!;
    public RowPool<StatLine> m_abilityForm = null!;
    public Node m_objInfo = null!;

    /// <summary>The list of the stats from all collections.</summary>
    public Node m_objGives = null!;

    public RowPool<CostumeUI_AbilityItem.Param> m_gives = null!;
    public Button m_btnRewardReceive = null!;
    public Label m_labelReceive = null!;

    /// <summary>The models beside the character.</summary>
    public CollectionModels m_models = null!;

    collectionGrade_e m_eCollectionGrade;

    public override IEnumerable<money_type_e> Money => [money_type_e.diamond];

    static InventoryManager Bag => InventoryManager.Instance;

    static IEnumerable<costumeCollection_data> Rows => MetaTable.Instance.All<costumeCollection_data>()
        .Where(row => row.Milestone.IsReached() && CostumeData.IsFor(row.Character_meta_id, CostumeStage.Own));

    public override void Show()
    {
        FillList();
        base.Show();
    }

    /// <summary>Updates the progress. The list keeps its order until the page or the tab is opened again.</summary>
    public override void Refresh()
    {
        m_itemList.Refresh();
        m_labelCollectionCount.Text = $"{Bag.GetCompleteCount()}/{Rows.Count()}";
        string sum = LocalizeText.Translation(SUM,
            UiFormat.Number(CostumeStats.PowerOf(CostumeStats.Collections(collectionGrade_e.normal, collectionGrade_e.quality))));
        string grade = LocalizeText.Translation(m_eCollectionGrade == collectionGrade_e.normal ? NORMAL : QUALITY);
        m_labelNowCombatPower.Text = $"{sum} · {grade}: {UiFormat.Number(CostumeStats.PowerOf(CostumeStats.Collections(m_eCollectionGrade)))}";
        m_gives.Fill([.. MakeGives(collectionGrade_e.normal, NORMAL), .. MakeGives(collectionGrade_e.quality, QUALITY)]);
        SelectSetCostume();
    }

    public override void Hide()
    {
        m_models.Clear();
        m_objGives.Active = false;
    }

    protected override void OnCreated()
    {
        m_toggleGroup.SetEvent(OnChangeTab);
        m_itemList.Chosen.Add(_ => SelectSetCostume());
        Window.On<Message.CollectionInfoUpdate>(() =>
        {
            if (!Node.Active) return;
            ChooseFirst();
            Refresh();
        });
    }

    void FillList()
    {
        m_itemList.Fill(Rows.Where(row => row.CollectionGrade == m_eCollectionGrade).OrderByDescending(GetOrder)
            .ThenBy(row => row.Name, StringComparer.CurrentCulture));
        ChooseFirst();
    }

    void ChooseFirst()
    {
        m_itemList.ScrollToStart();
        m_itemList.Choose(static _ => true);
    }

    /// <summary>Returns the lines for one grade: number of collections, combat power and stats.</summary>
    static IEnumerable<CostumeUI_AbilityItem.Param> MakeGives(collectionGrade_e grade, int name)
    {
        List<int> abilities = [.. CostumeStats.Collections(grade)];
        yield return new($"{LocalizeText.Translation(name)} ({abilities.Count})", UiFormat.Number(CostumeStats.PowerOf(abilities)), IsTitle: true);
        if (abilities.Count == 0) yield return new(LocalizeText.Translation(NONE), "", Counts: false);
        foreach (StatLine line in CostumeStats.LinesOf(abilities)) yield return new(line.Title, line.Text);
    }

    /// <summary>
    /// Returns the sort value of a collection; the highest comes first. The order is: reward available, incomplete, reward received, and last the collections
    /// that have got new entries since the reward was received.
    /// </summary>
    static int GetOrder(costumeCollection_data row) => Bag.GetCollectionInfo(row.Meta_ID) is not { } info ? 0
        : (info.Is_complete ? info.Is_recv_reward ? -1000 : 2000 : info.Is_recv_reward ? -2000 : 0) + CountOf(info);

    /// <summary>Returns how many entries the player has. An entry of 0 is empty.</summary>
    internal static int CountOf(collection_info? info) => info?.Collections?.Count(id => id != 0) ?? 0;

    /// <summary>Whether the player has an entry. For a group of items, one of them is enough, also as the main item of a costume.</summary>
    static bool IsFound(collection_info? info, collections_data entry) => info?.Collections is { } found
        && (entry.Collection_type == collectionType_e.Itempath && MetaTable.Instance.Get<itempathgroup_data>(entry.Collection_id)?.Item_meta_ids is { } group
            ? found.Exists(id => group.Contains(MetaTable.Instance.Get<costume_data>(id) is { } costume ? CostumeLookups.GetCostumeItemMetaId(costume) : id))
            : found.Contains(entry.Collection_id));

    void OnChangeTab(int index, bool on)
    {
        if (!on || !Node.Active) return;
        m_eCollectionGrade = (collectionGrade_e)index;
        FillList();
        Refresh();
    }

    [Bound]
    void OnClickGives() => m_objGives.Active ^= true;

    void SelectSetCostume()
    {
        m_objInfo.Active = m_itemList.HasChosen;
        if (m_itemList.ChosenData is not { } row) return;
        collection_info? info = Bag.GetCollectionInfo(row.Meta_ID);
        m_labelName.Text = row.Name;
        m_labelPower.Text = UiFormat.Number(CostumeStats.PowerOf(row.Reward_Ability_Id));
        m_itemIcons.Fill((row.Collections ?? []).Select(entry => new CollectionEntry(entry, IsFound(info, entry))));
        m_rewardItem.Fill(RewardItem.RewardTypeData.Of(row.Reward_meta_id));
        m_abilityForm.Fill(CostumeStats.LinesOf([row.Reward_Ability_Id]));
        bool taken = info?.Is_recv_reward == true;
        m_btnRewardReceive.DisabledReason = info?.Is_complete == true && !taken ? "" : LocalizeText.Translation(taken ? HAD : MISSES);
        m_labelReceive.Text = LocalizeText.Translation(taken ? TAKEN : TAKE);
        m_models.Show(row, Stage);
    }

    [Bound]
    void OnClickReceive()
    {
        if (m_itemList.ChosenData is { } row) NetworkManager.Instance?.cq_collection_recv_reward(row.Meta_ID);
    }

    const int TAKE = 80090, TAKEN = 80091;
}

/// <summary>An entry of a collection, and whether the player has it.</summary>
public readonly record struct CollectionEntry(collections_data Entry, bool IsFound);
