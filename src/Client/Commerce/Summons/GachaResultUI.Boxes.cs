using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using ardo_msg_inventory;

namespace Ardo.Commerce;

// What lay in boxes: there at once, ten on a page.
public sealed partial class GachaResultUI
{
    List<RandomResult> m_listRandomResult = [];
    bool m_bOneMoreButton;
    Action? m_oneMoreAction;

    /// <summary>Shows what lay in boxes of the bag, and offers to open as many again.</summary>
    public static void ShowBoxes(sa_randombox_item_open answer)
    {
        int left = ItemManager.GetElement(answer.Item_db_id, out Data.Item.Element box) ? box.Count : 0;
        ShowRandom(GetRewardItem(answer.Asset_rewards, answer.Reward_items), left, () => ItemManager.MultiUseItem(box, answer.Open_count));
    }

    /// <param name="nRemain">Boxes that are left.</param>
    /// <param name="oneMore">Opens another one.</param>
    public static void ShowRandom(IEnumerable<RandomResult> results, int nRemain, Action oneMore) =>
        UIManager.Instance?.Open<GachaResultUI, Param>(eUI_TYPE.GachaResult, new(0, [], false))?.SetRandom([.. results], nRemain, oneMore);

    /// <summary>Money and the like first, then the things.</summary>
    public static List<RandomResult> GetRewardItem(IEnumerable<RewardInfo>? assets, IEnumerable<ItemInfo>? items) =>
        [.. (assets ?? []).Select(asset => new RandomResult(asset, null)), .. (items ?? []).Select(item => new RandomResult(null, item))];

    public void SetRandom(List<RandomResult> results, int nRemain, Action oneMore)
    {
        StopRoutines();
        m_bOneMoreButton = nRemain > 0 && !InventoryManager.Instance.IsInventoryFull();
        m_oneMoreAction = oneMore;
        m_objProgress.Active = m_btnOneMore.Active = m_btnSkip.Active = false;
        m_objInfo.Active = m_btnOneMore_noCost.isEnabled = true;
        SetResult(results);
    }

    /// <summary>Shows a page and keeps the rest.</summary>
    void SetResult(List<RandomResult> results)
    {
        RandomResult[] page = [.. results.Take(GachaResultMultiView.SLOT_COUNT)];
        m_listRandomResult = results[page.Length..];
        m_isOnce = page.Length == 1;
        (m_OnceView.Node.Active, m_MultiView.Node.Active) = (m_isOnce, !m_isOnce);
        if (m_isOnce) m_OnceView.SetRandom(page[0]);
        else m_MultiView.SetRandom(page);
        bool last = m_listRandomResult.Count == 0;
        m_btnNext.Active = !last;
        m_btnOneMore_noCost.Active = m_btnConfirm.Active = last && m_bOneMoreButton;
        m_btnConfirm_center.Active = last && !m_bOneMoreButton;
    }

    [Bound]
    void OnNext() => SetResult(m_listRandomResult);

    /// <summary>Once for each result, however often it is pressed.</summary>
    [Bound]
    void OnOneMoreAction()
    {
        (Action? action, m_oneMoreAction) = (m_oneMoreAction, null);
        action?.Invoke();
    }

    /// <summary>One of the two.</summary>
    public readonly record struct RandomResult(RewardInfo? rewardInfo, ItemInfo? itemInfo);
}
