using Ardo.Items;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Commerce;

// The contents of opened boxes. They are shown without an animation, ten on a page.
public sealed partial class GachaResultUI : IUIParam<BoxRewardsParam>
{
    List<RandomResult> m_listRandomResult = [];
    bool m_bOneMoreButton;
    Action? m_oneMoreAction;

    public void Set(BoxRewardsParam param)
    {
        Prepare(new(0, [], false));
        SetRandom([.. (param.Assets ?? []).Select(asset => new RandomResult(asset, null)), .. (param.Items ?? []).Select(item => new RandomResult(null, item))],
            param.nRemain, param.OneMore);
    }

    void SetRandom(List<RandomResult> results, int nRemain, Action oneMore)
    {
        m_bOneMoreButton = nRemain > 0 && !InventoryManager.Instance.IsInventoryFull();
        m_oneMoreAction = oneMore;
        m_objProgress.Active = m_btnOneMore.Active = m_btnSkip.Active = false;
        m_objInfo.Active = m_btnOneMore_noCost.isEnabled = true;
        SetResult(results);
    }

    /// <summary>Shows the first page and keeps the other results.</summary>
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

    /// <summary>Opens another box. The action is cleared, so that further clicks don't open more boxes.</summary>
    [Bound]
    void OnOneMoreAction()
    {
        (Action? action, m_oneMoreAction) = (m_oneMoreAction, null);
        action?.Invoke();
    }

    /// <summary>The content of a box: either a currency or an item; the other value is null.</summary>
    public readonly record struct RandomResult(RewardInfo? rewardInfo, ItemInfo? itemInfo);
}
