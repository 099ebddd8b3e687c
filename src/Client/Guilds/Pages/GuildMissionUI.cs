using ardo_define;

namespace Ardo.Guilds.Pages;

/// <summary>What begins for the guild each day by itself.</summary>
public sealed class GuildMissionUI : GuildQuestUI
{
    protected override QuestType_e Type => QuestType_e.GuildMission;
}
