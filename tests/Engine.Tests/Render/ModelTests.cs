/*
 * Builds a small glTF file in memory with SharpGLTF and checks what the engine's model reader
 * makes of it. File writes a hut with two doors, a material and an animation, and the tests read
 * those bytes back to compare tree, geometry and clip. glTF is right-handed and the engine
 * left-handed, so the expected values have z negated.
 */
using System.Runtime.InteropServices;
using Ardo.Host;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using Xunit;

namespace Ardo.Engine.Tests;

public class ModelTests : TestHost
{
    [Fact]
    public void AModelKeepsItsTreeAndTurnsFromRightToLeftHanded()
    {
        var node = Engine.Model.Read("hut", File())!.Create();

        Assert.Equal("hut", node.Name);
        var door = node.Children.Single(child => child.Name == "door");
        Assert.Equal(new Vector3(1, 2, -3), door.LocalPosition);
        var renderer = door.Get<MeshRenderer>()!;
        Assert.Equal(new Vector3(0, 1, -1), renderer.Mesh!.Vertices[1]);
        // Mirroring z turns a triangle inside out, so 0, 1, 2 must become 0, 2, 1 to keep its
        // front.
        Assert.Equal([0, 2, 1], renderer.Mesh.Triangles);
        // The node door__1 becomes a further mesh of door's renderer instead of a child of its
        // own.
        Assert.Equal("door__1", Assert.Single(renderer.LodMeshes).Name);
        Assert.DoesNotContain(node.Children, child => child.Name == "door__1");
        Assert.Equal("leaves", renderer.SharedMaterial.Shader);
    }

    [Fact]
    public void KeysThatLieUnevenlyBecomeEvenSamples()
    {
        var clip = Assert.Single(Engine.Model.Read("hut", File())!.Clips);

        Assert.Equal(("open", 4f, 3), (clip.Name, clip.Length, clip.Samples));
        var track = Assert.Single(clip.Tracks);
        // The keys at 0, 1 and 4 s become samples at 0, 2 and 4 s. At 2 s a third of the way from
        // z 1 to z 3 is done, which is 1 + 2 / 3 = 5 / 3, then negated.
        Assert.Equal([new(0, 0, -0), new(0, 0, -5 / 3f), new(0, 0, -3)], track.Places!);
        // A rotation with one key stays a single turn and isn't repeated for the other samples.
        Assert.Equal(Quaternion.Identity, Assert.Single(track.Turns!));
    }

    [Fact]
    public void ABrokenFileIsOneLineInTheLog()
    {
        Assert.Null(Engine.Model.Read("broken", [1, 2, 3, 4]));
        Assert.Contains("broken", Assert.Single(TakeErrors()).ToString());
    }

    static byte[] File()
    {
        var model = ModelRoot.CreateModel();
        var hut = model.UseScene("scene").CreateNode("hut");
        var material = model.CreateMaterial("leaves");
        AddDoor("door");
        AddDoor("door__1");
        var open = model.CreateAnimation("open");
        open.CreateTranslationChannel(hut, new Dictionary<float, Vector3> { [0] = Vector3.Zero, [1] = new(0, 0, 1), [4] = new(0, 0, 3) }, true);
        open.CreateRotationChannel(hut, new Dictionary<float, Quaternion> { [0] = Quaternion.Identity }, true);
        return model.WriteGLB().ToArray();

        void AddDoor(string name)
        {
            var node = hut.CreateNode(name);
            node.LocalMatrix = Matrix4x4.CreateTranslation(1, 2, 3);
            node.Mesh = model.CreateMesh(name);
            var triangle = node.Mesh.CreatePrimitive();
            triangle.Material = material;
            var corners = model.CreateAccessor();
            corners.SetVertexData(Bytes<Vector3>([Vector3.Zero, new(0, 1, 1), Vector3.UnitX]), 0, 3, new AttributeFormat(DimensionType.VEC3));
            triangle.SetVertexAccessor("POSITION", corners);
            var order = model.CreateAccessor();
            order.SetIndexData(Bytes<int>([0, 1, 2]), 0, 3, IndexEncodingType.UNSIGNED_INT);
            triangle.SetIndexAccessor(order);
        }

        BufferView Bytes<T>(ReadOnlySpan<T> values) where T : unmanaged =>
            model.UseBufferView(MemoryMarshal.AsBytes(values).ToArray(), 0, null, 0, null);
    }
}
