/*
 * Takes the client through two mini-games, from the realm opening a run to the way back into town.
 * Each test calls Go, which opens a run for the player and waits until the client is in the
 * started game, then plays a few steps of its own, and hands over to Finish, which ends the run
 * and leaves through the result window. Realm state is touched inside Realm.Game.Do, while Await
 * watches the client, so a step begins only once the one before it has reached the screen.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.Games;
using Ardo.Realm.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_matching;
using minigame_meta;
using zone_meta;

namespace Ardo;

/// <summary>Into the pond and out again, and through the quarry as a kettle or a goose.</summary>
public class MasqueradeRoadTests : FighterPlayer
{
    /// <summary>
    /// Single throws unless exactly one run is open, so this can be read only after Go and while no
    /// second run exists.
    /// </summary>
    Game Played => (Game)Realm.Game!.Get<Runs>().All.Single();

    static bool IsTransformed => UnitManager.Instance?.PC?.p_UnitData.IsTransform == true;

    [Fact]
    public void The_pond_is_entered_played_and_left()
    {
        Go(Begin(), minigame_type.crazyduck);
        Await("she is a duck", () => IsTransformed);
        Await("the beak", () => Shown<CrazyDuckGameBoardUI>(eUI_TYPE.CrazyDuckGameBoard) is { m_SkillSlot.HasSkill: true });
        Look("pond");
        // From the bank into the water.
        Realm.Game!.Do(() => Played.Entrants[0].Avatar!.Warp(new(-6, 0, -2)));
        // The warp aims at height 0, so a Y between -0.6 and -0.3 shows that she has sunk into the
        // water and does not just stand at the target.
        Await("she swims", () => UnitManager.Instance!.PC!.p_Transform.Position is { X: < -5, Y: > -0.6f and < -0.3f });
        Pass(1);
        Look("pond_swims");
        Press("Space");
        Await("she pecks", () => UnitManager.Instance!.PC!.p_UnitState.IsSkill());
        Look("pond_peck");
        Finish<CrazyDuckGameResultUI>(eUI_TYPE.CrazyDuckGameResult, "pond_result");
    }

    [Fact]
    public void The_quarry_is_entered_played_and_left()
    {
        Go(Begin(), minigame_type.hide_seek);
        HideAndSeekGameProcessor game = MiniGameManager.Playing<HideAndSeekGameProcessor>()!;
        Await("she hears what she can be", () => game.MyTransformMetaId != 0);
        Look("quarry");
        // The test does not choose her role. As a tagger she skips the disguise and goes straight
        // to the result, so both roles must pass.
        if (!game.IsTagger)
        {
            Press("Space");
            Await("she is a thing", () => IsTransformed);
            Pass(1);
            Look("quarry_thing");
            Press("Space");
            Await("she is herself", () => !IsTransformed);
            Pass(2);
            Look("quarry_self");
        }
        Finish<HideAndSeekResultUI>(eUI_TYPE.HideAndSeekGameResult, "quarry_result");
    }

    void Go(Character who, minigame_type kind)
    {
        zone_data zone = MetaTable.Instance.Get<zone_data>(MetaTable.Instance.All<minigame_data>().First(row => row.Type == kind).Zone_meta_id)!;
        Realm.Game!.Do(() =>
        {
            Run run = Realm.Game!.Get<Games>().Open(Realm.Game.Data.Find<zone_data>(zone.Meta_id)!, [who], []);
            // The channel comes from the run just opened, so the message can only be sent after
            // Open.
            Realm.Game.PlayerOf(who)!.Send(new sn_matching_gamestart { Zone_meta_id = zone.Meta_id, Zonechannel_id = run.Zone.Channel });
        });
        Await("the game", () => IsIn(AreaType_e.MiniGame) && MiniGameManager.Instance.pState == Event_Zone_Step_e.Started);
    }

    void Finish<T>(eUI_TYPE result, string picture)
        where T : UIBase2D
    {
        Realm.Game!.Do(() => Played.End());
        Await("the result", () => Ui.IsOpenUI(result));
        Pass(2);
        Look(picture);
        // T is known only as a UIBase2D, so the button is looked up by its node name. The lookup
        // gives null while the window is not shown.
        Press("the way out", () => Shown<T>(result)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "leave"));
        Await("the town, as herself", () => IsIn(AreaType_e.Town) && !IsTransformed);
    }

    /// <summary>
    /// The zone type alone is not enough: the player's unit must have its parts and loading must be
    /// complete.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
