using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Something that authors place in a map, shown where its object stands. The game itself never makes one.</summary>
public abstract class MapToolBaseParam : Component
{
    const int CORNERS = 36, STEPS = 1;

    /// <summary>Just above the ground, or both would flicker through each other.</summary>
    const float ABOVE = 0.12f;

    static readonly Vector3 s_pole = new(0.08f, 2.6f, 0.08f);

    public bool isSelectedByMapTool, isShowByMapTool = true, isFilterOption = true;

    /// <summary>No child: whatever hangs on the object belongs to it.</summary>
    Node? m_mark;

    /// <summary>Shows the object as it is now.</summary>
    public virtual void DrawGizmos()
    {
    }

    /// <summary>Marks the object's place by a disc and a pole, and forgets the last mark.</summary>
    protected void Mark(float radius, Color inside, Color wire)
    {
        m_mark.Live()?.Destroy();
        m_mark = null;
        if (!isShowByMapTool || !isFilterOption) return;
        m_mark = new Node(Node.Name) { Position = Node.Position };
        Mesh disc = SkillGuideMeshes.Drape(SkillGuideMeshes.Disc(Math.Max(radius, 0.3f), CORNERS), STEPS, Ground);
        Draw(m_mark, disc, inside);
        Node pole = new("pole", m_mark) { LocalPosition = Vector3.UnitY * (s_pole.Y / 2), LocalScale = s_pole };
        Draw(pole, SkillGuideMeshes.Cube(), wire);
    }

    protected override void OnDestroyed() => m_mark.Live()?.Destroy();

    static void Draw(Node node, Mesh mesh, Color color)
    {
        MeshRenderer renderer = node.Add<MeshRenderer>();
        (renderer.Mesh, renderer.Material, renderer.CastsShadow) = (mesh, new("shade"), false);
        renderer.Material.Set("_Color", color);
    }

    float Ground(Vector3 corner)
    {
        Vector3 place = Node.Position + corner;
        return ABOVE + (NavMeshManager.getNearestPoint(place, ref place) ? place.Y - Node.Position.Y : 0);
    }
}
