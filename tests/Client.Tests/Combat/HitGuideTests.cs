/*
 * Checks how long ground warnings and debug markers live, and that they have the right size. The
 * nodes are looked up right after the call that creates them, and `Live` returns null once they
 * are destroyed.
 */
namespace Ardo.Combat;

public class HitGuideTests() : GameHost(patched: true)
{
    [Theory]
    [InlineData(0, 0.7f)]
    [InlineData(0.6f, 0.1f)]
    public void AWarningOnTheGroundIsGoneWhenTheBlowLands(float hangs, float passes)
    {
        SkillGuides.ShowCrashCircleGuide(3, new(1, 0, 2), 36, 1, action_meta.GuideType_e.Special);
        SkillGuideEffect guide = Node.Find<SkillGuideEffect>()!;
        Assert.Equal(38, guide.Node.Get<MeshRenderer>()!.Mesh!.Vertices.Length);
        Pass(0.5f);
        Assert.NotNull(guide.Live());
        // Time in which the game hangs counts too: 0.5 + 0.6 + 0.1 seconds is past the warning's
        // one second, just as 0.5 + 0.7 is.
        Hang(hangs);
        Pass(passes);
        Assert.Null(guide.Live());
    }

    [Fact]
    public void AMarkerShowsAVolumeForASecond()
    {
        SkillGuides.ShowDebugColliderSphere(1.5f, new(1, 2, 3));
        SkillGuides.ShowDebugColliderCube(new(1, 2, 4), Quaternion.Identity, Vector3.Zero);
        Node ball = Node.Find("debughitsphere")!, box = Node.Find("debughitcube")!;
        // The centre (1, 2, 3) plus the radius 1.5. The cube below reaches half its size from the
        // origin.
        Assert.True(LogicFunc.isEqualVectors(new(2.5f, 3.5f, 4.5f), ball.GetRealBounds().Max, 0.001f));
        Assert.Equal(new(0.5f, 1, 2), box.GetRealBounds().Max);
        Pass(0.9f);
        Assert.NotNull(ball.Live());
        Pass(0.2f);
        Assert.Equal((null, null), (ball.Live(), box.Live()));
    }
}
