/*
 * Walks the player's character over small navigation meshes at a high and a very low frame rate
 * and expects the same end position from both. A test packs a mesh, loads it by name, gives the
 * agent an order and then runs a fixed span of game time in steps of 1/rate.
 */
namespace Ardo.World;

/// <summary>Movement must not depend on the frame rate.</summary>
public class UnitMovementTests : PlayerHost
{
    [Theory]
    [InlineData(60)]
    [InlineData(8)]
    public void NobodyRunsThroughAWallHoweverSlowTheGameIs(int rate)
    {
        // Two strips of ground are parted by a gap from z = 5 to z = 5.3. At rate 8 a step lasts
        // 0.125 s, so whoever is faster than 2.4 m/s could leap the gap within a single step.
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/cut.bytes", SmallWorld.Surface(
            [-9, 0, -9, 9, 0, -9, 9, 0, 5, -9, 0, 5, -9, 0, 5.3f, 9, 0, 5.3f, 9, 0, 20, -9, 0, 20], [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7])));
        Assert.True(NavMeshManager.LoadNavMesh("cut"));
        Pc.p_Transform.Position = Vector3.Zero;
        Pc.p_UnitAgent.MoveAlong(Vector3.UnitZ, 5);
        for (int i = 0; i < 3 * rate; i++) Step(1f / rate);
        Assert.Equal(5, Pc.p_Transform.Position.Z, 0.01);
    }
    [Theory]
    [InlineData(40)]
    [InlineData(2)]
    public void ACornerHoldsNobodyUpHoweverSlowTheGameIs(int rate)
    {
        // An L-shaped corridor with its inner corner at (1, 0, 8), 8.06 m from either end of the
        // way. At rate 2 a step covers 5 m, so the second one must spend its last 1.94 m beyond
        // the corner.
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/bend.bytes", SmallWorld.Surface(
            [-1, 0, -1, 1, 0, -1, 1, 0, 8, 1, 0, 10, -1, 0, 10, 10, 0, 8, 10, 0, 10], [0, 1, 2, 0, 2, 4, 2, 3, 4, 2, 5, 6, 2, 6, 3])));
        Assert.True(NavMeshManager.LoadNavMesh("bend"));
        (Pc.p_Transform.Position, Pc.p_UnitData.p_MoveSpeed) = (Vector3.Zero, 10);
        Assert.True(Pc.p_UnitAgent.MoveTo(new(9, 0, 9), 10));
        for (int i = 0; i < 1.5 * rate; i++) Step(1f / rate);
        // The way is a little more than 16 m long, and in 1.5 s at 10 m/s the character has covered 15 m.
        Assert.Equal(1.12, Vector3.Distance(Pc.p_Transform.Position, new(9, 0, 9)), 0.1);
    }
}
