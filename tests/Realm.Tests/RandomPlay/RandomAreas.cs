namespace Ardo.Tests;

/// <summary>The areas of the game that can be played at random. To add one, add a line with the parts of the screen that belong to it.</summary>
static class RandomAreas
{
    public static IReadOnlyDictionary<string, Func<RandomPlayer, ScreenPart[]>> All { get; } = new Dictionary<string, Func<RandomPlayer, ScreenPart[]>>
    {
        ["parties"] = static player =>
            [new PartyScreen(player), new SearchScreen(player), new RoomScreen(player), new DuelScreen(player), new RunScreen(player)],
        ["guilds"] = static player =>
        [
            new GuildScreen(player), new GuildStorageScreen(player), new GuildSkillScreen(player), new GuildQuestScreen(player), new GuildRaidScreen(player),
            new GuildWarScreen(player), new AllianceScreen(player), new TerritoryScreen(player), new RunScreen(player),
        ],
    };
}
