using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>Dismantles costumes into powder. Every copy is listed separately.</summary>
public sealed class CostumeUI_Popup_Decomposition : UIBase2D, IUIParam<UIEmptyParam>
{
    const int m_nMaxSelectCount = 100, NONE = 80053, CHOOSE = 80107, TAKE_APART = 80093, SO_MANY = 80108;

    public CostumeFilter m_filter = null!;
    public CostumeGrid m_list = null!;
    public Label m_Price = null!;
    public Button m_btnConfirm = null!, m_btnAllSelect = null!, m_btnAllDeSelect = null!;

    /// <summary>Whether the list shows the equipped costumes instead of the others.</summary>
    public Toggle m_btnEqipCotume = null!;

    readonly HashSet<CostumeData> m_DicDecomposition = [];

    List<CostumeData> m_listFilterdData = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.CostumeDismantle;

    public override void Initialize()
    {
        m_list.IsPicked = m_DicDecomposition.Contains;
        On(m_list.Pressed, OnSelectSlot);
        On(m_filter.Changed, RefreshItemList);
        m_btnEqipCotume.Set(false, notify: false);
        On(m_btnEqipCotume.Changed, RefreshItemList);
    }

    public void Set(UIEmptyParam param) => OnRefresh();

    /// <summary>Resets the window, also after costumes have been dismantled.</summary>
    protected override void OnRefresh()
    {
        m_filter.ResetGrades();
        RefreshItemList();
        m_list.m_Grid.ScrollToStart();
    }

    static bool IsWorn(int costume) => DataManager.Instance.Access<Equip>().ContainCotume(costume);

    /// <summary>Returns an entry for each copy of each costume: of the equipped costumes if the toggle is on, otherwise of all others.</summary>
    IEnumerable<CostumeData> MakeListData() =>
        from owned in DataManager.Instance.Access<Inventory>().GetCostumeList()
        let row = MetaTable.Instance.Get<costume_data>(owned.Key)
        where row is not null && IsWorn(owned.Key) == m_btnEqipCotume.Value
        from copy in Enumerable.Range(0, owned.Value)
        select new CostumeData([row], Copy: copy);

    void RefreshItemList()
    {
        m_DicDecomposition.Clear();
        m_listFilterdData = [.. MakeListData().Where(data => m_btnEqipCotume.Value || m_filter.Passes(data)).OrderBy(data => data.Grade)];
        m_list.m_Grid.Fill(m_listFilterdData);
        OnChangeSlot();
    }

    void OnSelectSlot(CostumeData data)
    {
        if (!m_DicDecomposition.Remove(data) && m_DicDecomposition.Count < m_nMaxSelectCount) m_DicDecomposition.Add(data);
        OnChangeSlot();
    }

    void OnChangeSlot()
    {
        m_Price.Text = UiFormat.Number(m_DicDecomposition.Sum(data => data.First.Disassemble_value));
        m_btnAllDeSelect.Active = m_DicDecomposition.Count > 0;
        m_btnConfirm.DisabledReason = m_DicDecomposition.Count > 0 ? "" : LocalizeText.Translation(CHOOSE);
        m_btnAllSelect.Active = m_DicDecomposition.Count == 0;
        m_btnAllSelect.DisabledReason = m_listFilterdData.Count > 0 ? "" : LocalizeText.Translation(NONE);
        // This list uses ticks instead of a selection, so no entry stays selected.
        m_list.m_Grid.Choose(static _ => false);
        m_list.UpdateAllSlotSelect();
    }

    /// <summary>Selects the listed copies except for equipped ones, because the server refuses a selection that contains an equipped copy.</summary>
    [Bound]
    void OnClickAllSelect()
    {
        m_DicDecomposition.UnionWith(m_listFilterdData.Where(data => data.Copy > 0 || !IsWorn(data.First.Meta_id)).Take(m_nMaxSelectCount));
        OnChangeSlot();
    }

    [Bound]
    void OnClickAllDeSelect()
    {
        m_DicDecomposition.Clear();
        OnChangeSlot();
    }

    /// <summary>
    /// Asks for confirmation, and shows the number of selected costumes and the best costume among them. The selection is copied, so that later changes don't
    /// affect it.
    /// </summary>
    [Bound]
    void OnClickConfirm()
    {
        if (m_DicDecomposition.Count == 0) return;
        Dictionary<int, int> chosen = m_DicDecomposition.GroupBy(data => data.First.Meta_id).ToDictionary(copies => copies.Key, copies => copies.Count());
        CostumeData best = m_DicDecomposition.MaxBy(data => data.Grade)!;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TAKE_APART),
            LocalizeText.Translation(SO_MANY, m_DicDecomposition.Count, best.Name, GameDataFunc.GetItemGradeString(best.Grade).ToLower()),
            () => NetworkManager.Instance?.cq_costumegacha_disassemble(chosen));
    }
}
