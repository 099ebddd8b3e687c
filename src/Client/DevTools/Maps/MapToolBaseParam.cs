using Ardo.Combat;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>Base of all objects that map authors place in a map. They exist only while the map tool is used.</summary>
public abstract class MapToolBaseParam : Component
{
    const int CORNERS = 36, STEPS = 1;

    /// <summary>Height of the object's mark above the ground in metres. Directly on the ground, the two surfaces would flicker.</summary>
    const float ABOVE = 0.12f;

    static readonly Vector3 s_pole = new(0.08f, 2.6f, 0.08f);

    public bool isSelectedByMapTool, isShowByMapTool = true, isFilterOption = true;

    /// <summary>Node of the object's visible mark. It isn't a child of this node, because a spawner's children are its units.</summary>
    Node? m_mark;

    /// <summary>Redraws the mark that shows the object in the map.</summary>
    public virtual void DrawGizmos()
    {
    }

    /// <summary>Draws a disc and a pole at the object's position and removes the previous mark.</summary>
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
