/*
 * Keeps one see-through shape for each collider found near the camera. Look does the work: a timer
 * calls it every half second, and Switch calls it at once after flipping the setting. It only adds
 * shapes; they go all together when the setting is off, the camera is missing or the viewer is
 * destroyed.
 */
using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Draws the collision shapes around the camera while <see cref="Developer.ShowCrashCollider"/> is on.</summary>
public sealed class ColliderViewer : AutoSingletonMB<ColliderViewer>
{
    const float INTERVAL = 0.5f, REACH = 40;

    static readonly Color s_shape = new(0.2f, 0.9f, 1, 0.3f);

    readonly Dictionary<Collider, Node> m_shapes = [];

    /// <summary>
    /// Null without a Main instance, which Look treats as switched off.
    /// </summary>
    static Developer? Settings => Main.Instance?.DEV;

    public void Switch()
    {
        Settings?.ShowCrashCollider ^= true;
        Look();
    }

    protected override void initial() => Every(INTERVAL, Look);

    protected override void OnDestroyed() => Clear();

    void Look()
    {
        if (Settings?.ShowCrashCollider != true || CameraHandler.Instance?.MainCamera is not { } camera)
        {
            Clear();
            return;
        }
        // The inverted bit selects all layers but UI: for index 5, ~(1 << 5) clears only bit 5. A
        // collider is drawn again if its shape has been destroyed.
        foreach (Collider collider in Physics.InSphere(camera.Node.Position, REACH, ~(1 << Layers.Index("UI"))))
            if (!m_shapes.TryGetValue(collider, out Node? known) || known.Live() is null)
                m_shapes[collider] = Draw(collider);
    }

    void Clear()
    {
        foreach (Node shape in m_shapes.Values) shape.Live()?.Destroy();
        m_shapes.Clear();
    }

    /// <summary>Adds the shape below the collider's node, so that it moves and ends together with the collider.</summary>
    static Node Draw(Collider collider)
    {
        (Mesh? mesh, Vector3 center, Vector3 size) = collider switch
        {
            BoxCollider box => (SkillGuideMeshes.Cube(), box.Center, box.Size),
            CapsuleCollider capsule => (Capsule(capsule.Radius, capsule.Height), capsule.Center, Vector3.One),
            _ => ((collider as MeshCollider)?.Mesh, Vector3.Zero, Vector3.One),
        };
        // Boxes stretch a shared form by their size; capsules are built at full size and keep
        // scale one.
        Node shape = new("collider", collider.Node) { LocalPosition = center, LocalScale = size };
        MeshRenderer renderer = shape.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.CastsShadow) = (mesh, new("shade"), false);
        renderer.Material.Set("_Color", s_shape);
        return shape;
    }

    /// <summary>Creates a capsule by moving the halves of a sphere apart.</summary>
    static Mesh Capsule(float radius, float height)
    {
        Mesh ball = SkillGuideMeshes.Ball();
        // With radius 0.5 and height 2 each half moves by 0.5, so a top vertex at 0.5 ends at 1. A
        // height below twice the radius gives 0, a plain sphere.
        float apart = Math.Max(0, (height / 2) - radius);
        ball.Vertices = [.. ball.Vertices.Select(vertex => (vertex * 2 * radius) + (Vector3.UnitY * MathF.CopySign(apart, vertex.Y)))];
        return ball;
    }
}
