using ardo_define;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guild missions, which start automatically each day.</summary>
public sealed class GuildMissionUI : GuildQuestUI
{
    protected override QuestType_e Type => QuestType_e.GuildMission;
}
