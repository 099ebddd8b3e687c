/*
 * Lists gallery samples for the mini-game list and for the race's board and result. The race
 * samples hand DanceSamples.Play a callback that opens their window, and both use the same eight
 * racers.
 */
using ardo_msg_dungeon;
using Ardo.Content;
using Ardo.Data;
using dungeon_meta;
using minigame_meta;

namespace Ardo.Gallery;

/// <summary>The list of mini-games, and the board of the race.</summary>
static class MiniGameListSamples
{
    const int RACE = 801;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Games", (ui, _) => List(ui)),
        ("RacingGameBoard", (ui, scene) => DanceSamples.Play(scene, RACE, () =>
        {
            ui.Open(eUI_TYPE.RacingGameBoard);
            MessageSender.Instance.RacingMemberUpdate(Racers());
            MessageSender.Instance.RacingItemUpdate(30000871);
        })),
        ("RacingGameResult",
            (ui, scene) => DanceSamples.Play(scene, RACE,
                () => ui.Open<RacingGameResultUI, RacingGameResultUI.Param>(eUI_TYPE.RacingGameResult, new(IsSuccess: true, Racers())))),
    ];

    /// <summary>
    /// Places 1 to 7 are finishers and the eighth has no rank and no time. First place gets a time
    /// of 61,734 and 45 points; the eighth still gets 10 points.
    /// </summary>
    static List<RacingUserData> Racers() =>
    [
        .. Enumerable.Range(1, 8)
            .Select(place => new RacingUserData(place)
            {
                Rank = place == 8 ? RacingUserData.NO_RANK : place, PlayTime = place == 8 ? 0 : 60_000 + (place * 1734), RewardPoint = 50 - (5 * place),
            }),
    ];

    static void List(UIManager ui)
    {
        // Lays the games end to end in quarter hours: the first is open now, the second opens in
        // 15 minutes and closes in 30. The schedule is set before the window opens.
        long now = TimeManager.ServerTicks, quarter = TimeSpan.FromMinutes(15).Ticks;
        MiniGameManager.Instance.SetEventDungeonScheduleInfo(null,
        [
            .. MetaTable.Instance.All<minigame_data>()
                .Select((row, i) => new active_info
                {
                    Event_zone_meta_id = row.Zone_meta_id, Open_time = now + (i * quarter), Close_time = now + ((i + 1) * quarter),
                }),
        ]);
        ui.Open(eUI_TYPE.DungeonUI, new DungeonParam(DungeonType_e.SpecialWyrmhold));
        DungeonManager.Instance.SetDungeonSelectInfo(new());
    }
}
