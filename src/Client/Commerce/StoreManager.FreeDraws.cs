using Ardo.Badges;
using ardo_msg_inventory;

namespace Ardo.Commerce;

// Gacha draws that are free at certain times, and their badges.
public sealed partial class StoreManager
{
    readonly List<free_gacha_info> m_listFreeGachaInfos = [];

    Routine? m_coUpdateFreeGachaBadge;

    /// <summary>Sets the times from which the gacha draws are free, in server ticks.</summary>
    public void SetFreeGachaInfos(List<free_gacha_info> infos)
    {
        // Removes the badges of all old draws, because the new list may lack some of them.
        foreach (free_gacha_info old in m_listFreeGachaInfos) SetFreeBadge(old, isFree: false);
        m_listFreeGachaInfos.Clear();
        m_listFreeGachaInfos.AddRange(infos);
        ShowFreeGacha();
    }

    /// <summary>Returns the time from which a gacha draw is free; null if it never is.</summary>
    public free_gacha_info? GetFreeGachaInfo(int nStoreProductMetaId) => m_listFreeGachaInfos.Find(info => info.Store_product_meta_id == nStoreProductMetaId);

    public void ReleaseFreeGacha()
    {
        m_coUpdateFreeGachaBadge?.Stop();
        m_coUpdateFreeGachaBadge = null;
    }

    static void SetFreeBadge(free_gacha_info info, bool isFree)
    {
        eBadgeType badge = CategoryOf(info.Store_product_meta_id) is not 0 and var category ? BadgeHierarchy.GetBadgeType(category) : eBadgeType._BEGIN;
        if (badge == eBadgeType._BEGIN) return;
        if (isFree) BadgeManager.Instance.AddBadgeData(badge, info.Store_product_meta_id);
        else BadgeManager.Instance.RemoveBadge(badge, info.Store_product_meta_id);
    }

    /// <summary>Updates the badges of free draws, and does so again when the next draw becomes free.</summary>
    void ShowFreeGacha()
    {
        ReleaseFreeGacha();
        long now = TimeManager.ServerTicks;
        foreach (free_gacha_info info in m_listFreeGachaInfos) SetFreeBadge(info, info.Free_buy_time <= now);
        if (m_listFreeGachaInfos.Where(info => info.Free_buy_time > now).Select(info => info.Free_buy_time).DefaultIfEmpty(0).Min() is > 0 and var next)
            m_coUpdateFreeGachaBadge = After((float)TimeSpan.FromTicks(next - now).TotalSeconds + 1, ShowFreeGacha, realTime: true);
    }
}
