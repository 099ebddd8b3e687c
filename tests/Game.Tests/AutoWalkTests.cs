/*
 * Plays the client against a realm server and checks that auto-play takes a character from the
 * town into the zone FIELD. Both tests share their opening: they start the realm, pass the lobby,
 * wait until Stands holds and input is free, and let HearOut finish. After that each press or warp
 * is followed by a wait on client state, so every step relies on the one before it.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Options;
using Ardo.Quests;
using Ardo.World;

namespace Ardo;

/// <summary>Walks to quests and gathering places by auto-play, against a running server.</summary>
public sealed class AutoWalkTests : GamePlayer
{
    const int FIELD = 21102001;

    static PCController Pc => UnitManager.Instance!.PC!;

    /// <summary>
    /// Gives null while no mining gimmick is loaded, because MinBy returns null for an empty
    /// sequence. The choice is made anew at each call and depends on where the character is.
    /// </summary>
    static GimmickController? Ore => UnitManager.Instance!.Units.OfType<GimmickController>()
        .Where(thing => thing.p_GimmickMetaData?.Type == gimmick_meta.GimmickType_e.Mining)
        .MinBy(thing => Vector3.Distance(thing.p_Transform.Position, Pc.p_Transform.Position));

    /// <summary>
    /// Uses null-conditional access because it is polled while a zone loads, when the manager or
    /// the character may be missing.
    /// </summary>
    static bool Stands => UnitManager.Instance?.PC is not null && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;

    [Fact]
    public void A_quest_leads_out_of_a_corner_through_the_gate_into_the_meadow_where_a_key_mines_its_ore()
    {
        StartRealm();
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        Await("the town", () => Stands && InputManager.Instance is { bInputBlock: false });
        HearOut();
        Await("its music", () => Plays("bgm_lanternhill"));

        // A corner between the gate's tower and the fence, out of which the path must lead.
        Assert.True(AutoPlayManager.Instance.PlayAuto(new MoveControllerData(new(-6, 0, -24.5f), 0)));
        Await("the corner", () => !AutoPlayManager.Instance.IsAuto);
        Press("the quest", () => Ui.Node.GetBelow<GameBoardQuestItem>()?.m_btnSelect);
        Assert.True(AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Quest));
        // Stands was already true in the town, so the zone ID has to be checked with it.
        Await("the meadow", () => Stands && DataManager.Instance.Access<Data.World>().ZoneMetaID == FIELD);
        Assert.False(AutoPlayManager.Instance.IsAutoData(), "the kept walk has been taken up");
        Await("its music", () => Plays("bgm_field01"));

        Await("an ore in sight", () => Ore is not null);
        // Keeps the position of one ore, since Ore may pick another one as the character moves.
        Vector3 ore = Ore!.p_Transform.Position;
        Assert.True(AutoPlayManager.Instance.PlayAuto(new MoveControllerData(ore, FIELD)));
        Await("the ore", () => WalkPath.Distance(Pc.p_Transform.Position, ore) < 2.5f);
        Press("Space");
        Await("the work", () => Pc.p_UnitState.IsGather(), atMost: 5);
    }

    /// <summary>An exit on which a character has arrived, or has guarded somebody, opens only after it has been left.</summary>
    [Fact]
    public void A_quest_leads_through_the_gate_on_which_one_stands_already()
    {
        StartRealm();
        WalkToTheLobby();
        Press("the start", () => Selection.m_BtnStart);
        Await("the town", () => Stands && InputManager.Instance is { bInputBlock: false });
        HearOut();
        Vector3 gate = ZoneRoute.To(FIELD).Exit;
        // Moves the character on the server only. The client learns of it later, hence the wait
        // for its own position.
        Realm.Game!.Do(() => Realm.Game.Players.Single(player => player.Avatar is { Player.IsBot: false }).Avatar!.Warp(new(gate.X, gate.Y, gate.Z, 0)));
        Await("the gate", () => WalkPath.Distance(Pc.p_Transform.Position, gate) < 1);
        Pass(1);
        Press("the quest", () => Ui.Node.GetBelow<GameBoardQuestItem>()?.m_btnSelect);
        Await("the meadow", () => Stands && DataManager.Instance.Access<Data.World>().ZoneMetaID == FIELD, atMost: 20);
    }

    /// <summary>
    /// Music at volume zero doesn't count as playing, nor does a missing audio source.
    /// </summary>
    static bool Plays(string music) => SoundManager.Instance!.GetMainAudio() is { Playing: true, Volume: > 0 } source && source.Clip!.Name == music;
}
