using Ardo.Items;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

// What lay in boxes: there at once, ten on a page.
public sealed partial class GachaResultUI : IUIParam<BoxRewardsParam>
{
    List<RandomResult> m_listRandomResult = [];
    bool m_bOneMoreButton;
    Action? m_oneMoreAction;

    public void Set(BoxRewardsParam param)
    {
        Set(new Param(0, [], false));
        SetRandom([.. (param.Assets ?? []).Select(asset => new RandomResult(asset, null)), .. (param.Items ?? []).Select(item => new RandomResult(null, item))],
            param.nRemain, param.OneMore);
    }

    void SetRandom(List<RandomResult> results, int nRemain, Action oneMore)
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
