using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using dungeongroup_meta;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A tab for a type of leaderboard, such as level or combat power.</summary>
public sealed class RankTypeRow : Row<rank_type_e>
{
    const int REHEARSALS = 82529, DUELS = 82527;

    public Label m_word = null!;
    public BadgeComponent m_badge = null!;

    protected override void Show(rank_type_e type)
    {
        // Dungeon leaderboards have the name of their dungeon group, except specialwyrmhold, whose group also contains the mini-games.
        m_word.Text = type == rank_type_e.specialwyrmhold ? LocalizeText.Translation(REHEARSALS)
            : type == rank_type_e.fieldpvp ? LocalizeText.Translation(DUELS)
            : MetaTable.Instance.All<dungeongroup_data>().FirstOrDefault(group => RankingManager.GetRankType(group.Type) == type)?.Meta_name
            ?? RankingManager.GetTypeName(type, rank_second_type_e.JOB_ALL, 0);
        m_badge.Set(BadgeHierarchy.GetTypeFromRankType(type));
    }
}
