/*
 * Lets the player select a bait, lists the fish for it and asks the server to equip it. The shared
 * state is the selected id: UpdateInfo resets it to the equipped bait and refreshes everything,
 * while a click on a row changes it and refreshes only the fish and the button. Initialize has to
 * run first, because it connects the rows to the selection.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;

namespace Ardo.World;

/// <summary>The list of baits, and the fish that can be caught with the selected one.</summary>
public sealed class InGameInfoFishingBaitSlot : Component
{
    const int CHOOSE = 51895, NONE = 77020, ON_IT = 83613, TOO_YOUNG = 4023, LINE_IS_OUT = 83614;

    public Button m_btnClose = null!, m_btnEquipBait = null!;
    public Label m_lbSelectBaitName = null!;
    public RowPool<item_data> m_gridBaitSlot = null!;
    public RowPool<InGameInfoFishingRewardItem.Fish> m_gridRewardItem = null!;

    int m_selectItemMetaId;

    static int Equipped => DataManager.Instance.Player?[SyncVar.PC_DECOY_META_ID] ?? 0;

    public void Initialize()
    {
        m_gridBaitSlot.Chosen.Add(bait => OnFishingDecoySelect(bait.Meta_id));
        Node.Active = false;
    }

    public void UpdateInfo()
    {
        // UpdateBaitList has to run before the other two, because it may replace a selection of 0
        // with the first bait, and they read the result.
        m_selectItemMetaId = Equipped;
        UpdateBaitList();
        UpdateRewardList();
        UpdateSelectInfo();
    }

    /// <summary>Fills the list of baits, low grades first. If no bait is selected, selects the first one of the table.</summary>
    public void UpdateBaitList()
    {
        List<item_data> baits = [.. MetaTable.Instance.All<item_data>().Where(row => row.Item_type == ItemType_e.Decoy)];
        if (m_selectItemMetaId < 1) m_selectItemMetaId = baits.FirstOrDefault()?.Meta_id ?? 0;
        m_gridBaitSlot.Fill(baits.OrderBy(bait => bait.Grade));
        m_gridBaitSlot.Choose(bait => bait.Meta_id == m_selectItemMetaId);
    }

    /// <summary>Shows the fish that take the selected bait and live in the nearest water.</summary>
    public void UpdateRewardList()
    {
        FishingManager? fishing = FishingManager.Instance;
        int water = UnitManager.Instance?.PC?.p_TargetProcessor.FindFishingSpot()?.p_UnitData.UnitMetaData.Reward_meta_id ?? 0;
        // An empty set turns the filter below off. If the bait attracts fish 5 and 7 and the set
        // holds only 7, only 7 is shown; if it is empty, both are.
        HashSet<int> here = [.. BoxContents.Draws(water).Select(draw => draw.Item)];
        // Without a FishingManager the source list is empty, so the projection with fishing! never
        // runs.
        m_gridRewardItem.Fill((fishing?.GetListDecoyRewardFishItem(m_selectItemMetaId) ?? []).Where(fish => here.Count == 0 || here.Contains(fish.Meta_id))
            .Select(fish => new InGameInfoFishingRewardItem.Fish(fish, fishing!.GetFishGrade(m_selectItemMetaId, fish.Meta_id))));
    }

    /// <summary>
    /// A missing player counts as not fishing, since null != true holds.
    /// </summary>
    public void UpdateSelectInfo() => SetEquipButtonActive(UnitManager.Instance?.PC?.p_UnitData.IsFishingState != true);

    /// <summary>
    /// A problem with the bait itself takes precedence; isEnabled matters only if EquipProblem
    /// returns 0.
    /// </summary>
    public void SetEquipButtonActive(bool isEnabled) =>
        m_btnEquipBait.DisabledReason = EquipProblem() is var why and not 0 ? LocalizeText.Translation(why) : isEnabled ? ""
            : LocalizeText.Translation(LINE_IS_OUT);

    /// <summary>Returns the text id of the reason why the selected bait can't be equipped; 0 if it can.</summary>
    int EquipProblem()
    {
        item_data? bait = MetaTable.Instance.Get<item_data>(m_selectItemMetaId);
        // Each refresh of the button also updates the name through this line.
        m_lbSelectBaitName.Text = bait?.ItemName ?? "";
        // The first match wins, so a bait that is equipped but used up gives NONE, not ON_IT.
        // Without a player the comparison with null is false, which gives TOO_YOUNG.
        return bait is null ? CHOOSE : ItemManager.GetItemTotalCount(m_selectItemMetaId) < 1 ? NONE : m_selectItemMetaId == Equipped ? ON_IT
            : DataManager.Instance.Player?.Level >= bait.Use_limit_level ? 0 : TOO_YOUNG;
    }

    public void OnChangeItem(item_data itemMeta)
    {
        // The counts change even while the panel is hidden; the button is refreshed only while it
        // is active.
        foreach (Row<item_data> row in m_gridBaitSlot.Rows.Where(row => row.Data.Meta_id == itemMeta.Meta_id))
            ((InGameInfoFishingBaitSlotItem)row).UpdateCount();
        if (Node.Active) UpdateSelectInfo();
    }

    [Bound]
    public void OnClickClose() => Node.Active = false;

    [Bound]
    public void OnClickEquipBait()
    {
        // Only sends the request; the selection and the button stay as they are.
        if (m_selectItemMetaId > 0) NetworkManager.Instance?.cq_decoy_equip(m_selectItemMetaId);
    }

    void OnFishingDecoySelect(int selectMetaId)
    {
        if (selectMetaId == m_selectItemMetaId) return;
        // Stored first, because both updates read the field.
        m_selectItemMetaId = selectMetaId;
        UpdateRewardList();
        UpdateSelectInfo();
    }
}
