/*
 * Shows the name and badge of one leaderboard tab, and underlines the tab while it is chosen.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A tab for the leaderboard of all classes, or of one class.</summary>
public sealed class RankTabRow : Row<RankTab>
{
    const int OWN_JOB = 22135;

    public Label m_word = null!;
    public Sprite m_under = null!;
    public BadgeComponent m_badge = null!;

    protected override void Show(RankTab tab)
    {
        // The class condition applies to all three types, since the "or" patterns bind tighter
        // than &&. On other types the player's class keeps its ordinary name.
        bool own = tab.Type is rank_type_e.nest or rank_type_e.specialwyrmhold or rank_type_e.hell
            && tab.SecondType == RankingManager.GetJobSecondType(DataManager.Instance.Player?.JobType ?? 0);
        m_word.Text = own ? LocalizeText.Translation(OWN_JOB) : RankingManager.GetSecondName(tab.SecondType);
        m_badge.Set(BadgeHierarchy.GetTypeFromRaking(tab.Type, tab.SecondType));
    }

    protected override void ShowChosen(bool chosen) => m_under.Active = chosen;
}
