using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Guilds.Pages;

/// <summary>A sortable list of players or guilds with details of the selected entry. The player's own entry is always first.</summary>
public sealed class GuildMemberInfo : Component
{
    public RowPool<GuildMemberItem.MemberInfo> m_reuseGrid = null!;
    public GuildMemberItem m_plate = null!;

    /// <summary>Names of the two columns for contributions, in the list and in the details.</summary>
    public List<Label> m_lbNowName = [], m_lbBeforeName = [];

    /// <summary>Name of the column for the last login of a player or the number of players in a guild.</summary>
    public Label m_lbSeenName = null!;

    /// <summary>The sort arrow of each column.</summary>
    public List<Sprite> m_objArrows = [];

    /// <summary>The column by which the list is sorted. Each click on a column reverses its order, which is descending at first.</summary>
    eSortType m_eSort;
    readonly bool[] m_bTurned = new bool[Enum.GetValues<eSortType>().Length];

    public enum eSortType
    {
        Grade,
        Power,
        ContriButeNow,
        ContriButeBefore,
        Contact,
    }

    /// <summary>Sets the column names, which differ between players and guilds.</summary>
    public void SetNames(int now, int before, int seen)
    {
        m_lbSeenName.Text = LocalizeText.Translation(seen);
        m_lbNowName.ForEach(name => name.Text = LocalizeText.Translation(now));
        m_lbBeforeName.ForEach(name => name.Text = LocalizeText.Translation(before));
    }

    public void UpdateList(IEnumerable<GuildMemberItem.MemberInfo> members)
    {
        m_reuseGrid.Fill(Sort(members, m_eSort, m_bTurned[(int)m_eSort]));
        if (!m_reuseGrid.HasChosen) m_reuseGrid.Choose(_ => true);
        ShowChosen();
        for (int i = 0; i < m_objArrows.Count; i++)
        {
            m_objArrows[i].Active = i == (int)m_eSort;
            m_objArrows[i].SpriteName = m_bTurned[i] ? "mark_up" : "mark_down";
        }
    }

    /// <summary>Sorts by a column; equal entries are sorted by the other columns.</summary>
    internal static IEnumerable<GuildMemberItem.MemberInfo> Sort(IEnumerable<GuildMemberItem.MemberInfo> members, eSortType type, bool turned)
    {
        IOrderedEnumerable<GuildMemberItem.MemberInfo> sorted = members.OrderByDescending(member => member.IsMine);
        sorted = turned ? sorted.ThenBy(member => KeyOf(member, type)) : sorted.ThenByDescending(member => KeyOf(member, type));
        return Enum.GetValues<eSortType>().Aggregate(sorted, (before, next) => before.ThenByDescending(member => KeyOf(member, next)));
    }

    static long KeyOf(GuildMemberItem.MemberInfo member, eSortType type) => type switch
    {
        eSortType.Grade => -member.Grade,
        eSortType.Power => member.Power,
        eSortType.ContriButeNow => member.Now,
        eSortType.ContriButeBefore => member.Before,
        _ when member.IsGuild => member.People,
        _ => member.Online ? long.MaxValue : member.Seen,
    };

    /// <summary>Sorts by grade again, the highest first.</summary>
    public void ResetSort()
    {
        m_eSort = eSortType.Grade;
        Array.Clear(m_bTurned);
    }

    protected override void OnCreated() => m_reuseGrid.Chosen.Add(_ => ShowChosen());

    void ShowChosen()
    {
        m_plate.Node.Active = m_reuseGrid.HasChosen;
        if (m_reuseGrid.ChosenData is { } chosen) m_plate.Set(chosen);
    }

    [Bound]
    void SortMembers(int column)
    {
        m_eSort = (eSortType)column;
        m_bTurned[column] = !m_bTurned[column];
        UpdateList([.. m_reuseGrid.Data]);
    }
}
