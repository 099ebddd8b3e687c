/*
 * Plays two mini-games through the client's own windows and checks that the character is
 * transformed inside and herself again in town. Go sets the clock, starts the session and walks
 * through the menus until the game has started; each test then plays. Finish ends the run on the
 * realm and leaves by the result window, while the test of leaving early uses the exit button
 * instead. IsTransformed and IsIn read the client's state and Played the realm's, so a change on
 * one side has to be awaited on the other.
 */
using Ardo.Combat;
using Ardo.Content;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using minigame_meta;
using MiniGame = Ardo.Realm.MiniGames.MiniGame;

namespace Ardo;

/// <summary>The duck game and hide-and-seek, from the menu to the result.</summary>
public sealed class TransformationGameFlowTests : FighterPlayer
{
    static MiniGameUI_List? Games => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_gameList;

    /// <summary>
    /// Single throws unless exactly one run exists, so this can be read only between the start of a
    /// game and its removal from the registry.
    /// </summary>
    MiniGame Played => (MiniGame)Realm.Game!.Get<Ardo.Realm.Runs.RunRegistry>().All.Single();

    /// <summary>
    /// Without a character this is false, so !IsTransformed alone also holds during loading. Pair
    /// it with IsIn, which requires the character to be there.
    /// </summary>
    static bool IsTransformed => UnitManager.Instance?.PC?.p_UnitData.IsTransform == true;

    [Fact]
    public void The_pond_is_entered_played_and_left()
    {
        Go(31, minigame_type.crazyduck);
        Await("she is a duck", () => IsTransformed);
        Assert.False(MiniGameManager.Instance.Node.Children.Single(child => child.Name == "player_minigame").Active);
        Await("the beak", () => Shown<CrazyDuckGameBoardUI>(eUI_TYPE.CrazyDuckGameBoard) is { m_SkillSlot.HasSkill: true });
        Look("pond");
        // Moves the character from the bank into the water.
        Realm.Game!.Do(() => Played.Entrants[0].Avatar!.Warp(new(-6, 0, -2)));
        // The realm moves her to x = -6 at height 0. The client must follow to x below -5 and also
        // let her sink to between -0.6 and -0.3.
        Await("she swims", () => UnitManager.Instance!.PC!.p_Transform.Position is { X: < -5, Y: > -0.6f and < -0.3f });
        Pass(1);
        Look("pond_swims");
        // Space is pressed anew at each check until the realm itself reports a cast, so a press
        // that has no effect doesn't fail the test.
        Await("she pecks", () =>
        {
            Press("Space");
            return Played.Entrants[0].Avatar?.SkillCast is not null;
        });
        Look("pond_peck");
        Finish<CrazyDuckGameResultUI>(eUI_TYPE.CrazyDuckGameResult, "pond_result");
    }

    [Fact]
    public void The_quarry_is_entered_played_and_left()
    {
        Go(46, minigame_type.hide_seek);
        HideAndSeekGameProcessor game = MiniGameManager.Playing<HideAndSeekGameProcessor>()!;
        Await("she hears what she can be", () => game.MyTransformMetaId != 0);
        Look("quarry");
        // The test doesn't choose her role. As the tagger she skips the transformation, and only
        // the entry and the result are checked.
        if (!game.IsTagger)
        {
            // A player who holds the key for too long must not turn back at once.
            Await("the client has its answers", () => !Ui.IsWaiting());
            // The key stays down past the transformation. Only the second, separate press below
            // may turn her back.
            Devices.Key("Space", down: true);
            Await("she is a thing", () => IsTransformed);
            Pass(1);
            Devices.Key("Space", down: false);
            Assert.True(IsTransformed);
            Look("quarry_thing");
            Press("Space");
            Await("she is herself", () => !IsTransformed);
            Pass(2);
            Look("quarry_self");
        }
        Finish<HideAndSeekResultUI>(eUI_TYPE.HideAndSeekGameResult, "quarry_result");
    }

    [Fact]
    public void Whoever_has_enough_leaves_in_the_middle()
    {
        Go(31, minigame_type.crazyduck);
        Press("the way out", () => Ui.Node.GetAll<ShortCutMenuButton>(below: true).Find(button => button.Node is { Name: "exit", ActiveInTree: true }));
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonDungeon?.Buttons.First().btnObject);
        Await("the town, as herself", () => IsIn(AreaType_e.Town) && !IsTransformed);
        // Leaving must also end the run on the realm, not just bring the client home.
        Assert.Empty(Realm.Game!.Get<Ardo.Realm.Runs.RunRegistry>().All);
    }

    /// <summary>Opens the mini-game at this minute of the hour. Each game is open for a quarter of an hour.</summary>
    void Go(int minute, minigame_type kind)
    {
        // The clock must stand in the game's quarter before the menus are opened: minute 31 gives
        // 13:31 for the duck game, 46 gives 13:46 for hide-and-seek.
        RealmClock.Is(DateTime.UtcNow.Date.AddHours(13).AddMinutes(minute));
        Begin();
        PressMenu("the hall", DisplayUIType_e.Dungeon);
        Press("the door to the games",
            () => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().LastOrDefault()?.m_btnSelect);
        // The row is chosen by the game's type in the meta table, so its place in the list doesn't
        // matter.
        Press("the game",
            () => Games?.m_reuseGrid.Rows.Cast<MiniGameUI_ListItem>()
                .FirstOrDefault(row => MetaTable.Instance.Get<minigame_data>(row.Data.metaId)?.Type == kind)?.m_btnSelect);
        Press("the way in", () => Games?.m_uiInfo.m_btnStart);
        Await("the game", () => IsIn(AreaType_e.MiniGame) && MiniGameManager.Instance.pState == Event_Zone_Step_e.Started, atMost: 180);
    }

    void Finish<T>(eUI_TYPE result, string picture)
        where T : UIBase2D
    {
        // Ends the game on the realm at once instead of playing it out; the client learns of it
        // and opens the result.
        Realm.Game!.Do(() => Played.End());
        Await("the result", () => Ui.IsOpenUI(result));
        Pass(2);
        Look(picture);
        Press("the way out", () => Shown<T>(result)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "leave"));
        Await("the town, as herself", () => IsIn(AreaType_e.Town) && !IsTransformed);
    }

    /// <summary>
    /// The zone's type alone is not enough: the character must have her parts and loading must be
    /// complete before a test goes on.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
