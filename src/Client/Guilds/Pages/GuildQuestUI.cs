using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guild quests that the master has accepted. Each member can take a reward.</summary>
public class GuildQuestUI : GuildBase
{
    /// <summary>Seconds between requests for the quests' progress. By itself, the server reports only completed steps.</summary>
    const float ASK_AGAIN = 10;

    public RowPool<GuildQuestProgress> m_reuseGrid = null!;

    protected virtual QuestType_e Type => QuestType_e.GuildQuest;

    public override void Refresh() => m_reuseGrid.Fill(GuildQuestProgress.All(Type));

    protected override void Open()
    {
        // Shows the wait image only for the first request, not for the repeated ones.
        NetworkManager.Instance?.WaitFor(ardo_msg.Id_e.sa_guild_quest_list);
        Repeat(ASK_AGAIN, () => NetworkManager.Instance?.cq_guild_quest_list());
    }
}
