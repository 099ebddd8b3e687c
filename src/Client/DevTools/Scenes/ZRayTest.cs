using System.Diagnostics;
using System.Globalization;
using Ardo.Combat;

namespace Ardo.DevTools;

/// <summary>Measures the time of ray casts at a hundred rotating objects for each type of collider.</summary>
public sealed class ZRayTest : TestScene
{
    const int SIDE = 10;
    const float DEEP = -3000, BACK = 110, SIZE = 8;

    static readonly Color s_prop = new(0.92f, 0.62f, 0.3f);

    public float m_RayCount = 20, m_Distance = 200;
    public Toggle m_tgSimple = null!, m_tgBox = null!;
    public Button m_btnTest = null!;
    public Label m_lbResult = null!;

    readonly List<ZChangeCollider> m_props = [];
    readonly List<Hit> m_RayHitList = [];

    /// <summary>Type of the objects' colliders.</summary>
    public enum ColliderType
    {
        OriginalMesh,
        SimpleMesh,
        Box,
    }

    public void changeCollider(ColliderType colliderType)
    {
        foreach (ZChangeCollider prop in m_props)
        {
            prop.setCollider(colliderType == ColliderType.Box);
            if (colliderType != ColliderType.Box) prop.changeMeshCollider(colliderType == ColliderType.SimpleMesh);
        }
    }

    /// <summary>Runs the test with each collider type and returns the number of hits and the time.</summary>
    public string rayTest4()
    {
        m_RayHitList.Clear();
        System.Text.StringBuilder report = new();
        foreach (ColliderType type in Enum.GetValues<ColliderType>())
        {
            changeCollider(type);
            long start = Stopwatch.GetTimestamp();
            int hits = CastAll();
            report.Append(CultureInfo.InvariantCulture, $"{type}\n{hits} rays hit\n{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms\n\n");
        }
        return report.ToString();
    }

    protected override void Begin()
    {
        Stage.Position = Vector3.UnitY * DEEP;
        (Mesh ball, Mesh cube) = (SkillGuideMeshes.Ball(), SkillGuideMeshes.Cube());
        for (int i = 0; i < SIDE * SIDE; i++)
        {
            Node prop = new("prop", Stage) { LocalPosition = new(-90 + (19 * (i % SIDE)), 50 - (12 * (i / SIDE)), 0), LocalScale = new(SIZE) };
            MeshRenderer renderer = prop.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (ball, new("unlit"));
            renderer.Material.Set("_Color", s_prop);
            ZChangeCollider collider = prop.Add<ZChangeCollider>();
            (collider.Original, collider.m_SimpleMesh) = (ball, cube);
            m_props.Add(collider);
        }
        changeCollider(ColliderType.OriginalMesh);
        Show(new Node("Camera", Stage) { LocalPosition = Vector3.UnitZ * -BACK }.Add<Camera>());
        m_tgSimple.Changed.Add(() => m_props.ForEach(prop => prop.changeMeshCollider(m_tgSimple.Value)));
        m_tgBox.Changed.Add(() => m_props.ForEach(prop => prop.setCollider(m_tgBox.Value)));
        m_btnTest.Clicked.Add(() => m_lbResult.Text = rayTest4());
    }

    int CastAll()
    {
        Vector3 eye = Stage.Position - (Vector3.UnitZ * BACK);
        int hits = 0;
        foreach (ZChangeCollider prop in m_props)
        {
            Ray ray = new(eye, Vector3.Normalize(prop.Node.Position - eye));
            for (int i = 0; i < m_RayCount * m_RayCount; i++)
            {
                if (!Physics.Cast(ray, m_Distance, -1, out Hit hit)) continue;
                if (i == 0) m_RayHitList.Add(hit);
                hits++;
            }
        }
        return hits;
    }
}
