/*
 * Checks that movement stops at the edge of the walkable ground, even if one frame's step is
 * longer than the gap behind it.
 */
namespace Ardo.World;

/// <summary>Steps on ground that a thin wall cuts in two.</summary>
public class StepTests : PlayerHost
{
    [Theory]
    [InlineData(60)]
    [InlineData(8)]
    public void NobodyRunsThroughAWallHoweverSlowTheGameIs(int rate)
    {
        // The ground ends at z = 5 and goes on at 5.3. At 8 frames per second a step is 0.625 m,
        // so the ninth would land at 5.625, on the far piece.
        SmallWorld.Pack("bundle/navmesh.ardo", ("bundle/navmesh/cut.bytes", SmallWorld.Surface(
            [-9, 0, -9, 9, 0, -9, 9, 0, 5, -9, 0, 5, -9, 0, 5.3f, 9, 0, 5.3f, 9, 0, 20, -9, 0, 20], [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7])));
        Assert.True(NavMeshManager.LoadNavMesh("cut"));
        Pc.p_Transform.Position = Vector3.Zero;
        Pc.p_UnitAgent.MoveAlong(Vector3.UnitZ, 5);
        // Three seconds at this speed would cover 15 m without the gap.
        for (int i = 0; i < 3 * rate; i++) Step(1f / rate);
        Assert.Equal(5, Pc.p_Transform.Position.Z, 0.01);
    }
}
