/*
 * Checks that the collider viewer draws boxes and capsules near the camera, leaves distant ones
 * out, and takes its shapes away once it is switched off.
 */
using Ardo.World;

namespace Ardo.DevTools;

public class ColliderViewerTests : GameHost
{
    [Fact]
    public void ShowsShapesNearTheCameraUntilItIsSwitchedOff()
    {
        new Node("main").Add<Main>();
        Vector3 here = CameraHandler.Instance!.MainCamera!.Node.Position;
        Node box = new("box") { Position = here }, unit = new("unit") { Position = here + Vector3.UnitX };
        Node far = new("far") { Position = here + (Vector3.UnitX * 500) };
        (box.Add<BoxCollider>().Size, far.Add<BoxCollider>().Size) = (new(1, 2, 3), Vector3.One);
        (unit.Add<CapsuleCollider>().Height, unit.Get<CapsuleCollider>()!.Radius) = (2, 0.4f);
        Step();

        ColliderViewer.Instance.Switch();
        // A box gets its size through the scale of the node, a capsule through its mesh: a radius
        // of 0.4 makes it 0.8 wide.
        Assert.Equal(new(1, 2, 3), Shape(box)!.Node.LocalScale);
        Assert.Equal(new(0.8f, 2, 0.8f), Shape(unit)!.Mesh!.Bounds.Size);
        Assert.Null(Shape(far));

        ColliderViewer.Instance.Switch();
        // The shapes are looked for after another step, once the switch has taken effect.
        Step();
        Assert.Null(Shape(box) ?? Shape(unit));
    }

    static MeshRenderer? Shape(Node node) => node.GetBelow<MeshRenderer>();
}
