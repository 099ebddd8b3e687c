/*
 * Holds the run settings for each mini game type: its windows, its texts for leaving and its
 * processor. Game fills in what the games share, and each row of the table adds the processor.
 * MiniGameManager.InitializeProcessor gets the settings through Of when a zone is entered, and
 * closes the windows in Results that may still be open.
 */
using Ardo.Runs;
using Ardo.Ui;
using loading_meta;
using minigame_meta;

namespace Ardo.Content;

/// <summary>The settings of each mini game.</summary>
public sealed record MiniGameKind : RunKind
{
    const int LEAVE = 900971985, LEAVE_TEXT = 87412, LEAVE_GAME = 87411;

    /// <summary>
    /// A new mini game needs a row here. For a type without one, Of returns null, the same value
    /// InitializeProcessor passes on for a zone with no mini game.
    /// </summary>
    static readonly Dictionary<minigame_type, MiniGameKind> s_rows = new()
    {
        [minigame_type.racing] = Game(eUI_TYPE.RacingGameBoard, eUI_TYPE.RacingGameResult) with { Play = By<RacingGameProcessor> },
        [minigame_type.funkyfunky] = Game(eUI_TYPE.FunkyFunkyGameBoard, eUI_TYPE.FunkyFunkyGameResult) with { Play = By<FunkyFunkyGameProcessor> },
        [minigame_type.crazyduck] = Game(eUI_TYPE.CrazyDuckGameBoard, eUI_TYPE.CrazyDuckGameResult) with { Play = By<CrazyDuckGameProcessor> },
        [minigame_type.pet] = Game(eUI_TYPE.DeliveryKingGameBoard, eUI_TYPE.DeliveryKingGameResult) with { Play = By<DeliveryKingGameProcessor> },
        [minigame_type.hide_seek] = Game(eUI_TYPE.HideAndSeekGameBoard, eUI_TYPE.HideAndSeekGameResult) with { Play = By<HideAndSeekGameProcessor> },
    };

    public static IEnumerable<eUI_TYPE> Results => s_rows.Values.Select(kind => kind.Result);

    public static MiniGameKind? Of(minigame_type type) => s_rows.GetValueOrDefault(type);

    /// <summary>
    /// Leaves Play unset, so each row has to add it. The common main screen comes first in Boards,
    /// followed by the game's own board, which lies on top of it.
    /// </summary>
    static MiniGameKind Game(eUI_TYPE board, eUI_TYPE result) => new()
    {
        Loading = eUI_TYPE.LoadingDungeon,
        Tips = ConditionType_e.EVENT_ZONE,
        Boards = [eUI_TYPE.MiniGameInfo, board],
        Result = result,
        Leaving = new(LEAVE, LEAVE_TEXT, LEAVE_GAME),
    };
}
