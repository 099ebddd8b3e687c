using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Settings for each type of guild war and for territory battles, such as the displays and the loading screen.</summary>
public sealed record GuildWarKind : RunKind
{
    const int ALL_COUNTS = 23322, HUNT_COUNTS = 900981671, LEAVE = 900975332, LEAVE_TEXT = 900975713, OUT_OF_WAR = 52000353;

    static readonly Dictionary<GuildWarType_e, GuildWarKind> s_rows = new()
    {
        [GuildWarType_e.HUNT] = War(GuildWarType_e.HUNT, eUI_TYPE.GuildWarHuntBoard) with { SuddenDeath = HUNT_COUNTS },
        [GuildWarType_e.FreeForAll] = War(GuildWarType_e.FreeForAll, eUI_TYPE.GuildWarBoard),
        [GuildWarType_e.Occupation] = War(GuildWarType_e.Occupation, eUI_TYPE.GuildWarOccupationBoard),
        [GuildWarType_e.TerritoryWar] = War(GuildWarType_e.TerritoryWar, eUI_TYPE.GuildTerritoryInGameHUD, eUI_TYPE.GuildTerritoryInGameBoard)
            with { Play = By<TerritoryWarProcessor> },
    };

    /// <summary>Id of the text for the last minutes, in which other scoring rules apply.</summary>
    public int SuddenDeath { get; private init; } = ALL_COUNTS;

    GuildWarType_e Type { get; init; }

    protected override string LeaveText => LocalizeText.Translation(Leaving.Text, GuildManager.GetWarName(Type));

    public static GuildWarKind? Of(GuildWarType_e type) => s_rows.GetValueOrDefault(type);

    /// <summary>Creates the settings that all types share. Players who leave a war can enter again until it ends.</summary>
    static GuildWarKind War(GuildWarType_e type, params eUI_TYPE[] boards) => new()
    {
        Type = type,
        Loading = eUI_TYPE.LoadingGuild,
        Boards = boards,
        HasRoles = true,
        DisablesAutoPlay = true,
        Result = eUI_TYPE.GuildWarResultPopup,
        StartTime = 1.5f,
        Play = By<GuildWarProcessor>,
        Leaving = new(LEAVE, LEAVE_TEXT, OUT_OF_WAR),
    };
}
