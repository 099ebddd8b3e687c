using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Crafts;

/// <summary>The workshop page with the items in production: a cell for each slot, and a cell for the next slot that the player can buy.</summary>
public sealed class MakingInTheMake : Component
{
    public RowPool<MakeItemInfo> m_MakeList = null!;
    public UIToggleGroup m_listSort = null!;
    public MakingPopUp m_MakingPopUp = null!;

    MakingPossible.eSort m_eSortType;

    public enum eIN_THE_MAKE_STATE
    {
        eClose,
        eReady,
        eMaking,
        eComplete,
    }

    static Making Making => DataManager.Instance.Access<Making>();

    public static List<MakeItemInfo> GetMakeItemList()
    {
        int rooms = Making.MaxOpenMakingCount;
        List<MakeItemInfo> list = [.. Enumerable.Range(0, rooms)
            .Select(room => new MakeItemInfo(room, Making.GetInTheMakeItemIndex(room), State(Making.GetInTheMakeItemIndex(room))))];
        if (rooms < Making.MakingRoomSize) list.Add(new(rooms, null, eIN_THE_MAKE_STATE.eClose));
        return list;
    }

    /// <summary>Sorts the items by recipe name, or by state: finished items first, then items in production by completion time.</summary>
    public static List<MakeItemInfo> Sort(IEnumerable<MakeItemInfo> list, MakingPossible.eSort eSortType)
    {
        IOrderedEnumerable<MakeItemInfo> named = list.OrderBy(info => eSortType == MakingPossible.eSort.eName && info.Recipe is null)
            .ThenBy(info => eSortType == MakingPossible.eSort.eName ? info.Name : "", StringComparer.CurrentCulture);
        return [.. named.ThenByDescending(info => info.eStateCondition)
            .ThenBy(info => info.eStateCondition == eIN_THE_MAKE_STATE.eMaking ? info.Item!.Complete_time : 0).ThenBy(info => info.Index)];
    }

    public void SetMakeItemList() => m_MakeList.Fill(Sort(GetMakeItemList(), m_eSortType));

    public void SetCellPosition(MakingPossible.eSort eSortType)
    {
        m_eSortType = eSortType;
        m_listSort.Check((int)eSortType, bUseEvent: false);
        SetMakeItemList();
        m_MakeList.ScrollToStart();
    }

    /// <summary>Updates the remaining times every second. Sorts the list again when an item is finished.</summary>
    public void ShowTimes()
    {
        if (!Node.ActiveInTree) return;
        if (m_MakeList.Data.Any(info => info.eStateCondition != State(info.Item) && info.eStateCondition != eIN_THE_MAKE_STATE.eClose)) SetMakeItemList();
        else m_MakeList.Refresh();
        m_MakingPopUp.ShowTime();
    }

    protected override void OnCreated()
    {
        m_MakingPopUp.Node.Active = false;
        m_listSort.SetEvent((sort, on) => OnSort((MakingPossible.eSort)sort, on));
    }

    static eIN_THE_MAKE_STATE State(making_item? item) =>
        !Making.IsMaking(item) ? eIN_THE_MAKE_STATE.eReady : Making.CheckSuccess(item) ? eIN_THE_MAKE_STATE.eComplete : eIN_THE_MAKE_STATE.eMaking;

    void OnSort(MakingPossible.eSort sort, bool on)
    {
        if (on && sort != m_eSortType) SetCellPosition(sort);
    }
}
