/*
 * Packs a small navmesh with one corner, starts a walk to its far end in the constructor, and
 * checks how that walk runs, pauses, stops and resumes. Each test therefore begins with auto-play
 * already running, and the tests that need a clean start call `StopAuto` first. Time moves only
 * through `Step` and `Pass`, so the seconds passed must cover the length of the lane. The
 * protected constructor lets a derived class run the same tests after `ChangeManager`.
 */
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Auto-play lets the character walk along a lane with a corner.</summary>
public class AutoPlayTests : PlayerHost
{
    static readonly Vector3 s_Goal = new(12, 0, 12);

    public AutoPlayTests()
        : this(states: false)
    {
    }

    protected AutoPlayTests(bool states)
    {
        // Six corners and four triangles form an L four metres wide. It runs along z from -2, then
        // turns at the diagonal between (2, 10) and (-2, 14) and runs along x to 14.
        float[] lane = [-2, 0, -2, 2, 0, -2, 2, 0, 10, -2, 0, 14, 14, 0, 10, 14, 0, 14];
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/lane.bytes", SmallWorld.Surface(lane, [0, 1, 2, 0, 2, 3, 3, 2, 4, 3, 4, 5])));
        Assert.True(NavMeshManager.LoadNavMesh("lane"));
        // The switch comes before `PlayAuto`, so the walk is started under the changed manager.
        if (states) Auto.ChangeManager();
        Assert.True(Auto.PlayAuto(new MoveControllerData(s_Goal, FIELD)));
    }

    static AutoPlayManager Auto => AutoPlayManager.Instance;

    bool IsThere => WalkPath.Distance(Pc.p_Transform.Position, s_Goal) < 0.5f;

    [Fact]
    public void RunsRoundTheCornerWithoutAStop()
    {
        // The path leaves out the starting point. Its first entry is the inner corner of the lane,
        // where the shortest way bends.
        Assert.Equal([new(2, 0, 10), s_Goal], AutoPCLogic.GetPathList()!);
        // The loop ends only on arrival, and a character that stands still on the way fails the
        // test at once.
        for (Step(); !IsThere; Step()) Assert.True(Pc.p_UnitState.IsMove(), $"It stands at {Pc.p_Transform.Position}");
        Pass(0.2f);
        Assert.Equal((false, false, null), (Auto.IsAuto, Pc.p_UnitAgent.p_IsMove, AutoPCLogic.GetPathList()));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(2)]
    public void ThePlayerLeadsAtOnceAndLettingGoTakesTheWalkUpAgain(float held)
    {
        Pass(0.5f);
        Devices.Key("S", down: true);
        Pass(0.1f);
        float before = Pc.p_Transform.Position.Z;
        Pass(held);
        Assert.True(Pc.p_Transform.Position.Z < before);
        Devices.Key("S", down: false);
        // The time is generous because the walk back gets longer with the time the key was held.
        Pass(9);
        Assert.Equal((true, false), (IsThere, Auto.IsAuto));
    }

    [Fact]
    public void WaitsForTheEndOfATalkHoweverLong()
    {
        Pass(0.5f);
        Auto.SetAutoPause(bPause: true, bTimer: false);
        Pass(5);
        // A paused run still counts as auto-play although the agent stands still.
        Assert.Equal((true, false), (Auto.IsAuto, Pc.p_UnitAgent.p_IsMove));
        Auto.SetAutoPause(bPause: false);
        Pass(6);
        Assert.True(IsThere);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyARunThatWasKeptBeginsAgain(bool save)
    {
        Pass(0.5f);
        Auto.StopAuto(save);
        // Leaving the zone stops auto-play a second time.
        Auto.StopAuto(bSave: false);
        Assert.Equal((false, save), (Pc.p_UnitAgent.p_IsMove, Auto.IsAutoData()));
        Auto.RestartAuto();
        Pass(6);
        // No data is left in either case: the kept run has reached its goal, and the other had
        // nothing to restart.
        Assert.Equal((save, false), (IsThere, Auto.IsAutoData()));
    }

    [Theory]
    [InlineData(FIELD, true)]
    [InlineData(TOWN, false)]
    public void AWalkSurvivesAChangeOfChannelButNotLeavingItsZone(int next, bool kept)
    {
        // The zone has to change before `StopAutoSave`, because the new zone decides whether the
        // walk is kept.
        World.SetZoneMetaData(next);
        Auto.StopAutoSave();
        Assert.Equal((false, kept), (Auto.IsAuto, Auto.IsAutoData()));
    }

    [Theory]
    [InlineData(FIELD, true, false)]
    [InlineData(TOWN, false, false)]
    [InlineData(TOWN, false, true)]
    public void AFightSurvivesABrokenLineButNoGate(int next, bool kept, bool fell)
    {
        Assert.True(Auto.PlayAuto(new BattleControllerData()));
        // With `fell`, the fight has already been stopped and saved, yet the change to another
        // zone must still drop it.
        if (fell) Auto.StopAuto(bSave: true);
        World.SetZoneMetaData(next);
        Auto.StopAutoSave();
        Assert.Equal(kept, Auto.IsAutoData());
    }

    /// <summary>A walk that ends at once must leave no state behind that would end the next walk.</summary>
    [Fact]
    public void AWalkToWhereOneStandsIsOverAndTheNextOneGoesOn()
    {
        Auto.StopAuto(bSave: false);
        Assert.True(Auto.PlayAuto(new MoveControllerData(Pc.p_Transform.Position + (Vector3.UnitX * 0.1f), FIELD)));
        Pass(0.3f);
        Assert.False(Auto.IsAuto);
        Assert.True(Auto.PlayAuto(new MoveControllerData(s_Goal, FIELD)));
        Pass(6);
        Assert.True(IsThere);
    }

    [Fact]
    public void NobodyWalksWhereNoWayLeads()
    {
        Auto.StopAuto(bSave: false);
        Assert.False(Auto.PlayAuto(new MoveControllerData(s_Goal, 4711)));
        Assert.False(Auto.IsAuto);
    }
}
