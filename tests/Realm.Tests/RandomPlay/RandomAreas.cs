/*
 * Maps the name of an area to a function that builds the screen parts for one player. RandomGames
 * and RandomPlayTests take the names from here, and RandomPlay looks up the function and hands it
 * to its players. A player calls it at the first login, at a new login and after going to the
 * lobby, so the parts then start with empty state; after a reconnection the old parts stay.
 */
namespace Ardo.Tests;

/// <summary>The areas of the game that can be played at random. To add one, add a line with the parts of the screen that belong to it.</summary>
static class RandomAreas
{
    /// <summary>
    /// Parts find each other with Player.Part, which throws if the list lacks the type: "quests"
    /// needs QuestScreen, BagScreen and RunScreen because QuestWorkScreen asks for them, and
    /// "games" needs MiniGameBoard for RaceScreen. The player stores the list only after the
    /// function has returned, so a constructor can't look up its new neighbours yet. Messages and
    /// deeds go through the parts in this order, so moving one can change the game that a seed
    /// gives.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<RandomPlayer, ScreenPart[]>> All { get; } = new Dictionary<string, Func<RandomPlayer, ScreenPart[]>>
    {
        ["parties"] = static player =>
        [
            new QuestionScreen(player), new PartyScreen(player), new SearchScreen(player), new RoomScreen(player), new DuelScreen(player),
            new PkZoneScreen(player), new RunScreen(player), new SightScreen(player),
        ],
        ["people"] = static player =>
        [
            new QuestionScreen(player), new PartyScreen(player), new FriendScreen(player), new CoupleScreen(player), new ChatScreen(player),
            new NameScreen(player), new InvitationScreen(player), new SightScreen(player),
        ],
        ["belongings"] = static player =>
        [
            new BagScreen(player), new SmithyScreen(player), new JewelScreen(player), new CraftScreen(player), new CostumeScreen(player),
            new CompanionScreen(player), new ShopScreen(player), new AuctionScreen(player), new MailScreen(player),
        ],
        ["guilds"] = static player =>
        [
            new GuildScreen(player), new GuildStorageScreen(player), new GuildSkillScreen(player), new GuildQuestScreen(player), new GuildRaidScreen(player),
            new GuildWarScreen(player), new AllianceScreen(player), new TerritoryScreen(player), new RunScreen(player), new SightScreen(player),
        ],
        ["quests"] = static player =>
        [
            new QuestionScreen(player), new PartyScreen(player), new QuestScreen(player), new QuestWorkScreen(player), new LocalQuestScreen(player),
            new MissionScreen(player), new FameScreen(player), new MaribelScreen(player), new OutbreakScreen(player), new LairScreen(player),
            new BagScreen(player), new MailScreen(player), new RunScreen(player), new SightScreen(player),
        ],
        ["skills"] = static player =>
        [
            new BagScreen(player), new FriendScreen(player), new SkillScreen(player), new JobScreen(player), new UnionSkillScreen(player),
            new SpecializationScreen(player), new DeploymentScreen(player), new TitleScreen(player), new BuffScreen(player),
            new QuestionScreen(player), new PartyScreen(player), new SearchScreen(player), new RoomScreen(player), new PkZoneScreen(player),
            new RunScreen(player), new SightScreen(player),
        ],
        ["games"] = static player =>
        [
            new QuestionScreen(player), new PartyScreen(player), new SearchScreen(player), new RoomScreen(player), new MiniGameListScreen(player),
            new MiniGameBoard(player), new RaceScreen(player), new DanceScreen(player), new DuckScreen(player), new HideAndSeekScreen(player),
            new DeliveryScreen(player), new FishingScreen(player), new BagScreen(player), new RunScreen(player), new SightScreen(player),
        ],
    };
}
