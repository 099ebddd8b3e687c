using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds.Pages;

/// <summary>What the master has accepted for the guild; each of its people has his share in it.</summary>
public class GuildQuestUI : GuildBase
{
    /// <summary>What the others do counts, too, and is told only when a step is done.</summary>
    const float ASK_AGAIN = 10;

    public RowPool<GuildQuestProgress> m_reuseGrid = null!;

    protected virtual QuestType_e Type => QuestType_e.GuildQuest;

    public override void Refresh() => m_reuseGrid.Fill(GuildQuestProgress.All(Type));

    protected override void Open() => Repeat(ASK_AGAIN, () => NetworkManager.Instance?.cq_guild_quest_list());
}
