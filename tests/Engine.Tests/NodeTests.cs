/*
 * Covers the node tree and what it rests on: poses passed from parent to child, the conversion
 * between angles and rotations, child lists that change during a loop, and signals whose handlers
 * change while they are called. Vectors are compared by distance through Near, because the
 * rotations leave small rounding errors.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

public sealed class NodeTests : TestHost
{
    [Fact]
    public void PosesRunDownTheTree()
    {
        Node parent = new("p") { LocalPosition = new(10, 0, 0), LocalAngles = new(0, 90, 0), LocalScale = new(2) };
        Node child = new("c", parent) { LocalPosition = new(0, 0, 3) };
        // The local (0, 0, 3) is doubled to 6, turned by the yaw of 90 from z to x, and moved by
        // 10, which gives 16.
        Near(new(16, 0, 0), child.Position);
        Near(new(0, 0, 3), parent.ToLocal(child.Position));
        child.Moved = false;
        parent.LocalPosition = default;
        Assert.True(child.Moved);
        Near(new(6, 0, 0), child.Position);

        child.SetParent(null);
        // Leaving the parent keeps the world pose, so the child takes over the position of 6 and
        // the scale of 2 as its local values.
        Near(new(6, 0, 0), child.Position);
        Near(new(2), child.LocalScale);
        child.SetParent(parent, keepWorld: false);
        // Without keepWorld the local (6, 0, 0) stays and is read in the parent's space: doubled
        // to 12, then turned from x to -z.
        Near(new(0, 0, -12), child.Position);
        parent.SetParent(child); // refused, since it would close a circle
        Assert.Null(parent.Parent);
    }

    [Theory]
    [InlineData(0, 90, 0, 1, 0, 0)] // yaw turns to the right
    [InlineData(30, 0, 0, 0, -0.5f, 0.8660254f)] // positive pitch looks down
    public void AnglesTurnAsTheWorldDoes(float x, float y, float z, float forwardX, float forwardY, float forwardZ) =>
        Near(new(forwardX, forwardY, forwardZ), Vector3.Transform(Vector3.UnitZ, SpaceMath.Euler(x, y, z)));

    [Fact]
    public void AnglesReadBackFromZeroToThreeHundredSixty()
    {
        for (int x = -80; x <= 80; x += 20)
            for (int y = -170; y <= 170; y += 34)
                for (int z = -170; z <= 170; z += 34)
                {
                    Vector3 angles = SpaceMath.Angles(SpaceMath.Euler(x, y, z));
                    // Negative angles come back in the upper range, -80 as 280. Zero must come
                    // back as 0, since 359.99 would be far off by distance.
                    Near(new((x + 360) % 360, (y + 360) % 360, (z + 360) % 360), angles, 0.01f);
                }
        // At a pitch of 90, yaw and roll turn about the same axis, so the roll is expected as 0
        // and the tolerance is wider.
        Near(new(90, 30, 0), SpaceMath.Angles(SpaceMath.Euler(90, 30, 0)), 0.1f);
        Near(new(0, 1, 0), Vector3.Transform(Vector3.UnitZ, SpaceMath.Look(new(0, 5, 0))));
    }

    [Fact]
    public void LoopsSeeTheChildrenAsTheyWere()
    {
        Node parent = new("p");
        for (int i = 0; i < 5; i++)
            _ = new Node($"{i}", parent);
        string seen = "";
        // Each round destroys a child and adds another, but the loop runs over the five that were
        // there at its start.
        foreach (Node child in parent.Children)
        {
            seen += child.Name;
            child.Destroy(now: true);
            _ = new Node("new", parent);
        }
        Assert.Equal("01234", seen);
        Assert.Equal(5, parent.Children.Count);
        parent.Children[4].Name = "last";
        parent.Children[4].Order = 0;
        Assert.Equal("last", parent.Children[0].Name);
    }

    [Fact]
    public void SignalsHoldEqualHandlersOnceAndMayChangeWhileCalled()
    {
        string heard = "";
        Signal signal = new();
        signal.Add(A);
        signal.Add(A);
        signal.AddOnce(B);
        signal.Invoke();
        signal.Invoke();
        // C joins during the first call, and either round may be the first to reach it. Its letter
        // is therefore taken out before the order is compared.
        Assert.Equal("aba", heard.Replace("c", "", StringComparison.Ordinal));
        Assert.EndsWith("c", heard, StringComparison.Ordinal);
        Assert.Equal(2, signal.Count);

        void A()
        {
            heard += "a";
            signal.Add(C);
        }

        void B()
        {
            heard += "b";
            signal.Remove(B);
        }

        void C() => heard += "c";
    }

    static void Near(Vector3 wanted, Vector3 real, float by = 1e-4f) => Assert.True(Vector3.Distance(wanted, real) < by, $"{real} instead of {wanted}");
}
