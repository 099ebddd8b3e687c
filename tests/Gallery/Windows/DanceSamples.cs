/*
 * Shows the boards and results of two mini-games with eight invented players. Play creates the
 * players as units, selects the game and then runs the action that opens the window. Dance builds
 * on it by opening the dance board with a ranking and then sending one more message, which decides
 * the state shown. Rankings refer to players by unit id, so Ranks and Play must number them alike,
 * from 1 to 8.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Wire;
using Ardo.World;
using minigame_meta;
using unit_meta;

namespace Ardo.Gallery;

/// <summary>The boards and results of the dance game and the delivery game.</summary>
static class DanceSamples
{
    /// <summary>
    /// Ids of rows in the mini-game table; Play looks the game up by them.
    /// </summary>
    const int DANCE = 802, CAKES = 804;

    static readonly string[] s_names = ["Isa", "Toran", "Linnea", "Bao", "Orsolya", "Tamsin", "Wilmot", "Juno"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Dance", (ui, scene) => Dance(ui, scene, messages => messages.FunkyFunkyNote(new() { Note = "lrrlr" }, 5000, false))),
        ("Dance.Judged", (ui, scene) => Dance(ui, scene, messages => messages.FunkyFunkyNoteResult(MiniPointType_e.great))),
        ("Dance.Start", (ui, scene) => Dance(ui, scene, messages => messages.FunkyFunkyState(funkyfunky_meta.state_e.Start))),
        ("Dance.End",
            (ui, scene) =>
                Play(scene, DANCE,
                    () => ui.Open<FunkyFunkyResultUI, FunkyFunkyResultUI.Param>(eUI_TYPE.FunkyFunkyGameResult, new(new() { Rank_infos = Ranks() }, "")))),
        ("Cakes", (ui, scene) => Play(scene, CAKES, () =>
        {
            // The board must be open before the updates arrive. 943 is reported twice, first with
            // 1 and then with 2, so its count changes while the board is showing.
            ui.Open(eUI_TYPE.DeliveryKingGameBoard);
            MessageSender.Instance.DeliveryKingUpdateData(165, 45);
            MessageSender.Instance.DeliveryKingDeliveryCount(941, 1);
            MessageSender.Instance.DeliveryKingDeliveryCount(943, 1);
            MessageSender.Instance.DeliveryKingDeliveryCount(943, 2);
        })),
        ("Cakes.End",
            (ui, scene) =>
                Play(scene, CAKES, () => ui.Open<DeliveryKingGameResultUI, DeliveryKingGameResultUI.DeliveryKingameResultParam>(
                    eUI_TYPE.DeliveryKingGameResult,
                    new([.. Enumerable.Range(1, 4).Select(i => new DeliveryKingUserData(i) { nScore = 110 - (i * 20) })])))),
    ];

    /// <summary>
    /// Points fall by 6 per rank, from 86 for the first to 44 for the eighth. The unit id equals
    /// the rank and must belong to a unit made by Play.
    /// </summary>
    static List<minigame_player_rank_info> Ranks() =>
        [.. Enumerable.Range(1, 8).Select(i => new minigame_player_rank_info { Unit_id = i, Rank = i, Point = 92 - (i * 6) })];

    /// <summary>
    /// The caller's message goes last, after the ranking, so the note, judgement or state appears
    /// on a board that is already filled.
    /// </summary>
    static void Dance(UIManager ui, Node scene, Action<MessageSender> then) => Play(scene, DANCE, () =>
    {
        ui.Open(eUI_TYPE.FunkyFunkyGameBoard);
        MessageSender.Instance.FunkyFunkyRankUpdate(new() { Rank_infos = Ranks() });
        then(MessageSender.Instance);
    });

    /// <summary>Runs <paramref name="show"/> while eight players, the units 1 to 8, take part in a mini-game.</summary>
    public static void Play(Node scene, int game, Action show)
    {
        // The units and the selected game remain set after show returns.
        UnitManager units = scene.Add<UnitManager>();
        // The players share the first player-character row of the unit table; First throws if
        // there is none.
        int kind = MetaTable.Instance.All<unit_data>().First(row => row.UnitType == UnitType_e.Pc).Meta_id;
        // A unit's properties travel as a mask and a block of values, so they are encoded for each
        // player. The id i + 1 is what ties the unit to its row in the rankings.
        for (int i = 0; i < s_names.Length; i++)
        {
            (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
            {
                [SyncVar.UNIT_META_ID] = kind, [SyncVar.UNIT_INSTANT_ID] = i + 1, [SyncVar.UNIT_HP] = 1, [SyncVar.UNIT_MAXHP] = 1,
            });
            units.FadeIn(
                [new() { Name = s_names[i], Pos_x = 100, Dest_x = 100, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values }]);
        }
        // The game is selected before show runs, so a window opened there finds it.
        DataManager.Instance.Access<MiniGame>().MiniGameMeta = MetaTable.Instance.Get<minigame_data>(game);
        show();
    }
}
