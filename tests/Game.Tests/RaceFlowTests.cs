/*
 * Plays one race the way a player would, by opening menus, pressing keys and waiting for what the
 * screen shows. The test first sets the clock and gives the rider a mount, because the race and
 * the way in depend on them, then goes through the menu to the start. Ride then steers with Turn,
 * Heading and Hold until the race ends. Two values noted before the race are compared once the
 * rider is back in town.
 */
using Ardo.Combat;
using Ardo.Content;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using minigame_meta;

namespace Ardo;

/// <summary>The racing game: from the menu into a race, one lap with the keyboard, the result and the way back.</summary>
public sealed class RaceFlowTests : FighterPlayer
{
    const int STAG = 30000101;

    static readonly string[] s_keys = ["W", "A", "S", "D"];

    /// <summary>
    /// Null unless a race is the mini game being played, so it also tells whether the race has been
    /// entered.
    /// </summary>
    static RacingGameProcessor? Race => MiniGameManager.Playing<RacingGameProcessor>();

    static MiniGameUI_List? Games => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_gameList;

    [Fact]
    public void A_race_is_found_ridden_and_left()
    {
        // The race is open in the first quarter of each hour.
        RealmClock.Is(DateTime.UtcNow.Date.AddHours(13).AddMinutes(1));
        Character rider = Begin();
        Realm.Game!.Do(() => Realm.Game.Inventory.Give(rider, STAG, 1));
        Await("a stag", () => UnitManager.Instance?.PC?.p_UnitData.VehicleDbId > 0);
        // Both are read before the race: afterwards the points must have grown by at least 17, and
        // the field of view must be what it was.
        int ribbons = UnitManager.Instance!.PC!.p_UnitData[SyncVar.PC_EVENT_POINT], view = BattleSetting.Instance!.m_VehicleRideFov;
        PressMenu("the hall", DisplayUIType_e.Dungeon);
        Press("the door to the games",
            () => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().LastOrDefault()?.m_btnSelect);
        // The row is found by the type in its table entry, so its place in the list doesn't
        // matter.
        Press("the race",
            () => Games?.m_reuseGrid.Rows.Cast<MiniGameUI_ListItem>()
                .FirstOrDefault(row => MetaTable.Instance.Get<minigame_data>(row.Data.metaId)?.Type == minigame_type.racing)?.m_btnSelect);
        Look("games");
        Press("the way in", () => Games?.m_uiInfo.m_btnStart);
        Await("the harbour", () => Race is not null && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE, atMost: 180);
        Await("the start", () => MiniGameManager.Instance.pState == Event_Zone_Step_e.Started);
        Assert.Equal("idle01", Node.Find<RacingRandomBoxController>()!.Node.Get<UnitAnimation>()!.CurrentAnimation);
        Look("race");
        Ride();
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.RacingGameResult), atMost: 200);
        Pass(2);
        Look("result");
        Press("the way back", () => Shown<RacingGameResultUI>(eUI_TYPE.RacingGameResult)?.m_btnLeave);
        Await("the town", () => DataManager.Instance.Access<Data.World>().IsTown && IsPlaying());
        Assert.True(UnitManager.Instance!.PC!.p_UnitData[SyncVar.PC_EVENT_POINT] >= ribbons + 17);
        Assert.Equal(view, BattleSetting.Instance!.m_VehicleRideFov);
    }

    /// <summary>Steers along the track with the keys, by looking at a point six metres ahead.</summary>
    void Ride()
    {
        RaceTrack track = new(ConfigManager.Instance.config.minigame.racing.track);
        double way = 0;
        // The condition does the steering itself: each time it is checked, it sets the keys anew.
        Await("the goal", () =>
        {
            Vector3 here = UnitManager.Instance!.PC!.p_Transform.Position;
            // The last progress goes back in as the starting point for the next search. The point
            // aimed at is capped at the track's length, so it stays on the track near the goal.
            way = track.Follow(way, here.X, here.Y, here.Z);
            (double x, _, double z) = track.At(Math.Min(way + 6, track.Length));
            Hold(Turn(MathF.Atan2((float)x - here.X, (float)z - here.Z) - Heading()));
            if (BoostGauge.IsUseBoostAble) Press("Space");
            return Ui.IsOpenUI(eUI_TYPE.RacingGameFontResult) || MiniGameManager.Instance.pState == Event_Zone_Step_e.Ended;
        }, atMost: 150);
        // Releases all four keys, which would otherwise stay down after the goal.
        Hold(null);
    }

    static float Heading() => CameraHandler.Instance!.TurnByCamera(Vector3.UnitZ) is var ahead ? MathF.Atan2(ahead.X, ahead.Z) : 0;

    /// <summary>
    /// Wraps the difference to between -180 and 180 degrees, so the shorter way round is taken: 350
    /// degrees become -10.
    /// </summary>
    static float Turn(float angle) => MathF.IEEERemainder(angle, MathF.Tau) * 180 / MathF.PI;

    void Hold(float? angle)
    {
        // The sectors overlap to allow diagonals: 45 degrees hold W and D, 90 only D, 130 S and D,
        // 170 only S. Null holds nothing.
        foreach (string key in s_keys)
            Devices.Key(key, down: angle is { } turn
                && key switch { "W" => Math.Abs(turn) < 67, "S" => Math.Abs(turn) > 112, "D" => turn is > 22 and < 158, _ => turn is < -22 and > -158 });
    }
}
