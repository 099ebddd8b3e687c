using Ardo.Data;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using quest_meta;
using title_meta;

namespace Ardo.Progression;

/// <summary>Lists all titles of one type: first the titles that can be claimed, then those that the player has, then the others.</summary>
public sealed class TitleListLayer : Component
{
    const int NONE = 53008, ACTIVE = 53012, GAINED = 53013;

    public Label m_lAppliedTitle = null!, m_lGainedTitleCounts = null!, m_lActiveTitle = null!, m_lGetTitle = null!;

    /// <summary>Explains that titles of this type expire.</summary>
    public Node m_premiumTip = null!;

    public Node m_sprCheck = null!;
    public RowPool<Title.TitleItem> m_Grid = null!;

    TitleType_e m_eType;

    static Title Titles => DataManager.Instance.Access<Title>();

    IReadOnlyList<Title.TitleItem> All => Titles.GetTitleListByType(m_eType);

    bool IsPremium => m_eType is TitleType_e.Deadline or TitleType_e.Donation;

    // The player may earn titles while the window is open, for example during auto play.
    protected override void Start() => Watch(() => QuestProgressRow.GetStateHash(All.Select(DeedOf).OfType<quest_data>()), _ =>
        UpdateAcheivementTitle(), skipFirst: true);

    public void UpdateData(TitleType_e type)
    {
        bool other = m_eType != type;
        m_eType = type;
        string kind = Title.GetTitleTypeName(type) ?? "";
        m_lActiveTitle.Text = LocalizeText.Translation(ACTIVE, kind);
        m_lGetTitle.Text = LocalizeText.Translation(GAINED, kind);
        m_premiumTip.Active = IsPremium;
        SetActiveTitle(Titles.GetActiveTitleByType(type));
        UpdateList();
        if (other) m_Grid.ScrollToStart();
    }

    public void SetActiveTitle(int metaID)
    {
        // Shows the active title of this page's type, since the message may be about another type.
        m_lAppliedTitle.Text = Title.GetTitleNameColor(Titles.GetActiveTitleByType(m_eType)) ?? LocalizeText.Translation(NONE);
        m_Grid.Refresh();
    }

    public void SetEquipTitle() => m_Grid.Refresh();

    /// <summary>Updates the list after a title was earned or claimed.</summary>
    public void UpdateAcheivementTitle()
    {
        if (m_eType != 0) UpdateList();
    }

    static quest_data? DeedOf(Title.TitleItem title) =>
        MetaTable.Instance.Get<quest_data>(MetaTable.Instance.Get<title_data>(title.nMetaId)?.Progress_quest_meta_id ?? 0);

    /// <summary>Whether the player has earned the title. It may have expired since.</summary>
    static bool IsAcquired(Title.TitleItem title) => title.iAcquiredTime != 0;

    void UpdateList()
    {
        m_lGainedTitleCounts.Text = $"({All.Count(title => IsAcquired(title) && (title.bValid || !IsPremium))}/{All.Count})";
        m_Grid.Fill(Sort(m_sprCheck.Active ? All.Where(IsAcquired) : All));
    }

    /// <summary>Returns the titles in the order of the page.</summary>
    public static IEnumerable<Title.TitleItem> Sort(IEnumerable<Title.TitleItem> titles) => titles
        .OrderBy(title => IsAcquired(title) ? 1 : title.bReceivable ? 0 : 2).ThenBy(title => title.nMetaId);

    [Bound]
    void ShowOnlyGainedTitle()
    {
        m_sprCheck.Active = !m_sprCheck.Active;
        UpdateList();
        m_Grid.ScrollToStart();
    }
}
