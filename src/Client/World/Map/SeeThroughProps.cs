/*
 * Fades trees that cross the line from the camera to a point just above the character's position,
 * and brings them back afterwards. Update collects the trees below the node "things" once and
 * again when that node is gone, then asks each nearby Prop whether it hides the character and
 * moves its alpha one step.
 */
namespace Ardo.World;

/// <summary>Lets trees fade while they stand between the camera and the player's character.</summary>
public sealed class SeeThroughProps : Component
{
    const float FADED = 0.2f, FADE_SPEED = 5, NEAR = 15, EYES = 1.2f;

    /// <summary>Whoever stands under a wider crown looks out from below it.</summary>
    const float WIDEST = 4;

    static readonly string[] s_Trees = ["tree", "fir"];

    Node? m_objThings;
    Prop[] m_worldPropList = [];

    protected override void Update()
    {
        if (UnitManager.Instance?.PC is not { } pc || CameraHandler.Instance?.MainCamera is not { } camera) return;
        if (m_objThings.Live() is null)
        {
            m_objThings = Node.Find("things");
            m_worldPropList = m_objThings is null ? [] : [.. FindProps(m_objThings)];
        }
        Vector3 eye = camera.Node.Position, seen = pc.p_Transform.Position + Vector3.UnitY * EYES;
        // Trees that aren't opaque are handled at any distance; otherwise one would stay half
        // faded after the camera has moved away.
        foreach (Prop prop in m_worldPropList)
            if (!prop.IsOpaque || Vector3.Distance(prop.Center, eye) < prop.Size + NEAR) prop.Fade(prop.Hides(eye, seen) ? FADED : 1);
    }

    static IEnumerable<Prop> FindProps(Node things)
    {
        foreach (Node thing in things.Children)
        {
            if (!s_Trees.Any(thing.Name.StartsWith) || thing.GetAll<Renderer>(below: true).Where(part => part is not ParticleRenderer).ToArray() is not { Length: > 0 } parts) continue;
            Prop prop = new(parts);
            if (prop.Width <= WIDEST) yield return prop;
        }
    }

    /// <summary>A thing with its crown: an egg about its box, for the lowest branches are the widest.</summary>
    sealed class Prop
    {
        readonly (Renderer Renderer, Material Shared)[] m_parts;
        readonly Vector3 m_vRadius;
        float m_fAlpha = 1;

        public Prop(Renderer[] parts)
        {
            m_parts = [.. parts.Select(part => (part, part.SharedMaterial))];
            Bounds box = Bounds.Empty;
            foreach (Renderer part in parts) box.Include(part.Bounds);
            Center = box.Center;
            // Half the box would be 0.5, so the egg reaches beyond it: a box of 4 by 10 by 4 gives
            // radii 2.2, 6.5 and 2.2. The minimum of 0.1 keeps Hides from dividing by 0.
            m_vRadius = Vector3.Max(box.Size * new Vector3(0.55f, 0.65f, 0.55f), new(0.1f));
        }

        public Vector3 Center { get; }

        public float Width => Math.Max(m_vRadius.X, m_vRadius.Z);

        public float Size => Math.Max(m_vRadius.X, m_vRadius.Y);

        public bool IsOpaque => m_fAlpha >= 1;

        public bool Hides(Vector3 from, Vector3 to)
        {
            // Where the egg is a ball of radius 1.
            Vector3 start = (from - Center) / m_vRadius, way = ((to - Center) / m_vRadius) - start;
            // Finds the point of the line nearest to the centre, clamped to its two ends. From
            // (-2, 0, 0) to (2, 0, 0) it is 8 / 16 = 0.5, the centre itself, so the tree hides the
            // character.
            float along = Math.Clamp(-Vector3.Dot(start, way) / Math.Max(way.LengthSquared(), 1e-6f), 0, 1);
            return (start + way * along).LengthSquared() < 1;
        }

        public void Fade(float goal)
        {
            // Min and Max stop the step at the goal, so alpha reaches exactly 1 and the shared
            // material returns.
            float step = FADE_SPEED * Clock.Delta, alpha = goal > m_fAlpha ? Math.Min(goal, m_fAlpha + step) : Math.Max(goal, m_fAlpha - step);
            if (alpha == m_fAlpha) return;
            m_fAlpha = alpha;
            foreach ((Renderer renderer, Material shared) in m_parts)
                if (alpha >= 1) renderer.SharedMaterial = shared;
                else renderer.Material.Set("_Alpha", alpha);
        }
    }
}
