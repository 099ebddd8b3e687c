/*
 * Lists named samples for the boards and result windows of the two transformation games. A sample
 * chooses the game's row in the shared MiniGame data, opens a board or a result, and supplies
 * players made from one list of names. Play opens a running game and Hide adds the data for
 * hide-and-seek, while the results only need Choose. The choice must come first, because Ducks
 * reads its pictures from the chosen row.
 */
using ardo_define;
using Ardo.Content;
using Ardo.Data;
using minigame_meta;

namespace Ardo.Gallery;

/// <summary>The boards of the mini-games in which players are transformed: the duck game and hide-and-seek.</summary>
static class TransformationGameSamples
{
    const int GOOSE = 30925;

    /// <summary>
    /// The position of a name also sets that player's score, rank and role.
    /// </summary>
    static readonly string[] s_names = ["Oona", "Isa", "Hazel", "Bram", "Clover", "Bodkin", "Rowan", "Pasco"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Ducks", (ui, _) =>
        {
            Play(ui, minigame_type.crazyduck, eUI_TYPE.CrazyDuckGameBoard);
            MessageSender.Instance.CrazyDuckUpdateData(24, Ducks());
        }),
        ("Ducks.Result", (ui, _) =>
        {
            // Has to run before Ducks, which is evaluated as an argument on the next line.
            Choose(minigame_type.crazyduck);
            ui.Open<CrazyDuckGameResultUI, CrazyDuckGameResultUI.Param>(eUI_TYPE.CrazyDuckGameResult, new(Ducks()));
        }),
        ("Hide", (ui, _) => Hide(ui)),
        ("Hide.Goose", (ui, _) =>
        {
            Hide(ui);
            ui.Get<HideAndSeekGameBoardUI>(eUI_TYPE.HideAndSeekGameBoard)?.m_skillSet.SetTaggerSkill(GOOSE);
        }),
        ("Hide.Result", (ui, _) =>
        {
            Choose(minigame_type.hide_seek);
            ui.Open<HideAndSeekResultUI, HideAndSeekResultUI.HideAndSeekGameResultParam>(eUI_TYPE.HideAndSeekGameResult,
                new(Hiders(), IsWin: true, IsTagger: false));
        }),
    ];

    /// <summary>
    /// Takes the first row of this type and throws if the table has none.
    /// </summary>
    static void Choose(minigame_type kind) =>
        DataManager.Instance.Access<MiniGame>().MiniGameMeta = MetaTable.Instance.All<minigame_data>().First(row => row.Type == kind);

    static void Play(UIManager ui, minigame_type kind, eUI_TYPE board)
    {
        Choose(kind);
        ui.Open(eUI_TYPE.MiniGameInfo);
        ui.Open(board);
        // The step is announced once both windows are open, so that they can take it up.
        MessageSender.Instance.MiniGameChangeStep(Event_Zone_Step_e.Started, 0);
    }

    static void Hide(UIManager ui)
    {
        Play(ui, minigame_type.hide_seek, eUI_TYPE.HideAndSeekGameBoard);
        MessageSender.Instance.HideAndSeekUpdateData(Hiders());
        MessageSender.Instance.HideAndSeekUpdateScore(3, 5, 0);
        MessageSender.Instance.HideAndSeekUpdateSkill();
    }

    /// <summary>
    /// Needs a chosen game with at least one transformation, since the count is the divisor for the
    /// pictures. Scores fall from 41 to 6 and rewards from 45 to 17, so the list is already in
    /// order of rank.
    /// </summary>
    static List<CrazyDuckUserData> Ducks()
    {
        List<minitransformation> looks = DataManager.Instance.Access<MiniGame>().MiniGameMeta?.Transformations ?? [];
        return [
            .. s_names.Select((name, i) => new CrazyDuckUserData(-1 - i, name)
            {
                Score = 41 - (5 * i), Rank = i + 1, RewardPoint = 45 - (4 * i), IconPath = looks[i % looks.Count].PlayerIcon ?? "",
            })];
    }

    /// <summary>
    /// Positions 2, 5 and 6 are taggers, which makes three against five, the same numbers that Hide
    /// sends with the score.
    /// </summary>
    static List<HideAndSeekUserData> Hiders() =>
        [.. s_names.Select((name, i) => new HideAndSeekUserData(-1 - i, name) { Point = 8 - i, IsTagger = i is 2 or 5 or 6 })];
}
