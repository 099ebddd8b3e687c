using Ardo.Badges;
using ardo_define;
using ardo_msg_define;
using ardo_msg_event;
using rewardstep_meta;
using title_meta;

namespace Ardo.Data;

/// <summary>All titles of the game and those that the player has.</summary>
public sealed partial class Title : IData
{
    readonly Dictionary<TitleType_e, List<TitleItem>> m_TitleDic = [];
    readonly Dictionary<TitleType_e, int> m_ActiveTitleDic = [];
    readonly List<int> m_newTitles = [];

    List<int> m_CompleteCountList = [];
    int m_nStep;
    int m_nTotalCount;

    /// <summary>The last step whose reward has been collected; 0 for none. A step is reached with a certain number of titles.</summary>
    public int Step => m_nStep;

    /// <summary>How many titles the player has, without the types Deadline and Donation. Decides which reward steps are reached.</summary>
    public int TotalCount => m_nTotalCount;

    public void Initialize()
    {
        MakeInitialList();
        rewardstep_data? rewardstep = MetaTable.Instance.Get<rewardstep_data>(ConfigManager.Instance.config.titlereward_meta);
        m_CompleteCountList = [.. (rewardstep?.Step_list ?? []).Select(step => step.Complete_count)];
    }

    public void MakeInitialList()
    {
        m_TitleDic.Clear();
        foreach (title_data row in MetaTable.Instance.All<title_data>())
            if (row.Milestone.IsReached()) Of(row.Type).Add(new(row) { bShow = row.Meta_id == DataManager.Instance.Player?.Title });
    }

    public void SetAcquiredTitles(sa_title_list answer)
    {
        List<title_info> titles = answer.Title_list ?? [];
        foreach (title_info info in titles)
            if (Find(info.Title_type, info.Title_meta_id) is { } title) Acquire(title, info.Get_date, info.Expire_date);
        SetActiveTitle(answer.Activate_normal, TitleType_e.Normal);
        SetActiveTitle(answer.Activate_colosseum, TitleType_e.Colosseum);
        SetActiveTitle(answer.Activate_timespace, TitleType_e.Timespace);
        SetActiveTitle(answer.Activate_manufacture, TitleType_e.Manufacture);
        SetActiveTitle(answer.Activate_deadline, TitleType_e.Deadline);
        SetActiveTitle(answer.Activate_donation, TitleType_e.Donation);
        // After a lost connection, the character may have another title than before, since the answer may have been lost, too.
        if (DataManager.Instance.Player is { } player) SetEquipTitle(player.Title);
        m_nTotalCount = titles.Count(info => Counts(info.Title_type));
        SetConductRewardBadge();
    }

    public void SetActiveTitle(int nMetaId, TitleType_e eType)
    {
        m_ActiveTitleDic[eType] = nMetaId;
        foreach (TitleItem title in Of(eType)) title.bActive = title.nMetaId == nMetaId;
    }

    /// <summary>Adds a title that the player has just earned or bought.</summary>
    public void AddNewTitle(int nMetaId, TitleType_e eType, long lAcquired, long lExpired)
    {
        if (Find(eType, nMetaId) is not { } title) return;
        if (Counts(eType) && title.iAcquiredTime == 0) m_nTotalCount++;
        Acquire(title, lAcquired, lExpired);
        if (title.bAcheivement)
        {
            BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(eType), nMetaId);
            return;
        }
        m_newTitles.Add(nMetaId);
        BadgeManager.Instance.AddBadgeData(BadgeHierarchy.GetBadgeType(eType), nMetaId);
    }

    /// <summary>Sets the title that is shown above the character's head; 0 for none.</summary>
    public void SetEquipTitle(int nMetaId)
    {
        foreach (TitleItem title in m_TitleDic.Values.SelectMany(titles => titles)) title.bShow = title.nMetaId == nMetaId;
    }

    /// <summary>Marks titles whose quest rewards can be collected.</summary>
    public void SetAcheivementTitle(IEnumerable<int> titles)
    {
        foreach (int id in titles)
        {
            if (MetaTable.Instance.Get<title_data>(id) is not { } row) continue;
            Find(row.Type, id)?.bReceivable = true;
            BadgeManager.Instance.AddBadgeData(BadgeHierarchy.GetBadgeType(row.Type), id);
        }
    }

    public void SetConductRewardStep(int nStep) => m_nStep = nStep;

    /// <summary>Adds a badge to the title tab if the player has enough titles for the next step's reward.</summary>
    public void SetConductRewardBadge()
    {
        if ((uint)m_nStep < m_CompleteCountList.Count && m_nTotalCount >= m_CompleteCountList[m_nStep])
            BadgeManager.Instance.AddBadgeData(eBadgeType.TitleMyInfoTab, 1);
    }

    public IReadOnlyList<TitleItem> GetTitleListByType(TitleType_e eType) => m_TitleDic.GetValueOrDefault(eType) ?? [];

    public int GetActiveTitleByType(TitleType_e eType) => m_ActiveTitleDic.GetValueOrDefault(eType);

    public bool AnyActiveTitle() => m_ActiveTitleDic.Values.Any(id => id != 0);

    public bool IsAcquiredTitle(int nMetaId) => GetTitleItem(nMetaId).iAcquiredTime != 0;

    /// <summary>Whether the player has the title and it hasn't expired.</summary>
    public bool IsHeld(int nMetaId) => GetTitleItem(nMetaId).bValid;

    /// <summary>Returns an empty item for an unknown title.</summary>
    public TitleItem GetTitleItem(int nMetaId) =>
        m_TitleDic.Values.SelectMany(titles => titles).FirstOrDefault(title => title.nMetaId == nMetaId) ?? new(null);

    /// <summary>Removes the badges of new titles of these types, since the player has seen them.</summary>
    public void RemoveNormalTitleBadges(params IEnumerable<TitleType_e> types) => m_newTitles.RemoveAll(id =>
    {
        if (MetaTable.Instance.Get<title_data>(id) is not { } row || !types.Contains(row.Type)) return false;
        BadgeManager.Instance.RemoveBadge(BadgeHierarchy.GetBadgeType(row.Type), id);
        return true;
    });

    /// <summary>Returns the title's name with its colour tags; null for an unknown title.</summary>
    public static string? GetTitleNameColor(int nMetaId) =>
        MetaTable.Instance.Get<title_data>(nMetaId) is { } title ? $"{title.Title_name_color}{title.Meta_name}[-]" : null;

    /// <summary>Returns null for a type without a name.</summary>
    public static string? GetTitleTypeName(TitleType_e eType) => TitleTypeName(eType) is { Length: > 0 } name ? name : null;

    static void Acquire(TitleItem title, long acquired, long expired)
    {
        title.iAcquiredTime = acquired;
        title.SetExpiredTime(expired);
    }

    /// <summary>Whether titles of this type count towards <see cref="TotalCount"/>.</summary>
    static bool Counts(TitleType_e type) => type is not (TitleType_e.Deadline or TitleType_e.Donation);

    TitleItem? Find(TitleType_e type, int id) => Of(type).Find(title => title.nMetaId == id);

    List<TitleItem> Of(TitleType_e type)
    {
        if (!m_TitleDic.TryGetValue(type, out List<TitleItem>? titles)) m_TitleDic[type] = titles = [];
        return titles;
    }
}
