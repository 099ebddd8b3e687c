/*
 * Begin sets up a grid of objects, whose colliders the toggles and changeCollider switch, and ties
 * each button to a test. The tests cast rays from Eye, which is also the camera's place, and
 * return a text with hits and milliseconds. On the way they collect hit points in m_RayHitList,
 * which DrawHits turns into lines after the test. The list is therefore cleared when a test
 * starts, not when it ends.
 */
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

    public float m_RayCount = 20, m_Distance = 200, m_RayFactor = 3;
    public Toggle m_tgSimple = null!, m_tgBox = null!;
    public Button m_btnTest = null!, m_btnOne = null!, m_btnGrid = null!, m_btnPresent = null!;
    public Label m_lbResult = null!;

    readonly List<ZChangeCollider> m_props = [];
    readonly List<Hit> m_RayHitList = [];
    readonly List<Node> m_lines = [];

    public enum ColliderType
    {
        OriginalMesh,
        SimpleMesh,
        Box,
    }

    public void changeCollider(ColliderType colliderType)
    {
        if (!Enum.IsDefined(colliderType)) return;
        foreach (ZChangeCollider prop in m_props)
        {
            // The box needs no mesh, so for it the mesh collider is just disabled and keeps its
            // last mesh.
            prop.setCollider(colliderType == ColliderType.Box);
            if (colliderType != ColliderType.Box) prop.changeMeshCollider(colliderType == ColliderType.SimpleMesh);
        }
    }

    Vector3 Eye => Stage.Position - (Vector3.UnitZ * BACK);

    /// <summary>Casts one ray at each object.</summary>
    public string rayTest1() => Measure(() => m_props.Count(prop => Cast(prop.Node.Position - Eye)));

    /// <summary>Casts a grid of rays across the objects.</summary>
    public string rayTest2() => Measure(() =>
    {
        // Rounding up keeps the fractions below 1 for a broken count too: 4.5 gives 5 columns, the
        // last at 4 / 4.5 = 0.89.
        int hits = 0, side = (int)MathF.Ceiling(m_RayCount);
        for (int i = 0; i < side * side; i++)
        {
            // The remainder is the column and the whole quotient the row. With a count of 20, ray
            // 45 is in column 5 and row 2, which gives x = -90 + 190 * 0.25 = -42.5 and y = 60 -
            // 130 * 0.1 = 47.
            Vector3 aside = new(float.Lerp(-90, 100, i % side / m_RayCount), float.Lerp(60, -70, i / side / m_RayCount), 0);
            if (Cast((aside * m_RayFactor) + (Vector3.UnitZ * (BACK + m_Distance)))) hits++;
        }
        return hits;
    });

    /// <summary>Casts many rays at each object with its present collider.</summary>
    public string rayTest3() => Measure(CastAll);

    /// <summary>Runs the test with each collider type and returns the number of hits and the time.</summary>
    public string rayTest4()
    {
        // Cleared once for the whole run, so the lines drawn afterwards show the hits of all three
        // collider types together.
        m_RayHitList.Clear();
        System.Text.StringBuilder report = new();
        foreach (ColliderType type in Enum.GetValues<ColliderType>())
        {
            // The switch comes before the time stamp and isn't measured. The last type, Box, stays
            // set after the test.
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
            // Columns are 19 apart and rows 12, so the grid reaches from (-90, 50) to (81, -58).
            // Its farthest centre is about 154 from the eye, within the default distance of 200.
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
        // The toggles act independently: this one changes the mesh even while the box collider is
        // in use.
        m_tgSimple.Changed.Add(() => m_props.ForEach(prop => prop.changeMeshCollider(m_tgSimple.Value)));
        m_tgBox.Changed.Add(() => m_props.ForEach(prop => prop.setCollider(m_tgBox.Value)));
        foreach ((Button button, Func<string> test) in ((Button, Func<string>)[])
            [(m_btnTest, rayTest4), (m_btnOne, rayTest1), (m_btnGrid, rayTest2), (m_btnPresent, rayTest3)])
            button.Clicked.Add(() =>
            {
                m_lbResult.Text = test();
                DrawHits();
            });
    }

    string Measure(Func<int> test)
    {
        m_RayHitList.Clear();
        long start = Stopwatch.GetTimestamp();
        int hits = test();
        return string.Create(CultureInfo.InvariantCulture, $"{hits} rays hit\n{Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms");
    }

    bool Cast(Vector3 way)
    {
        // The direction is normalized, so callers can pass a vector of any length but zero;
        // m_Distance alone sets the reach.
        if (!Physics.Cast(new(Eye, Vector3.Normalize(way)), m_Distance, -1, out Hit hit)) return false;
        m_RayHitList.Add(hit);
        return true;
    }

    /// <summary>Draws a line from the eye to each point that was hit.</summary>
    void DrawHits()
    {
        m_lines.ForEach(line => line.Destroy());
        m_lines.Clear();
        Mesh cube = SkillGuideMeshes.Cube();
        Material red = new("unlit");
        red.Set("_Color", new Color(1, 0.3f, 0.2f));
        foreach (Hit hit in m_RayHitList)
        {
            // The lines start below the eye, because a line from the eye itself would look like a point.
            Vector3 from = Eye - Vector3.UnitY, way = hit.Point - from;
            // The box is centred halfway along the line, turned so that its Z axis follows it, and
            // stretched on Z to its length.
            Node line = new("ray", Stage) { Position = from + (way / 2), Rotation = SpaceMath.Look(way), LocalScale = new(0.1f, 0.1f, way.Length()) };
            MeshRenderer renderer = line.Add<MeshRenderer>();
            (renderer.Mesh, renderer.Material) = (cube, red);
            m_lines.Add(line);
        }
    }

    int CastAll()
    {
        Vector3 eye = Eye;
        int hits = 0, side = (int)MathF.Ceiling(m_RayCount);
        foreach (ZChangeCollider prop in m_props)
        {
            Ray ray = new(eye, Vector3.Normalize(prop.Node.Position - eye));
            // The same ray is repeated, 400 times per object at the default count, or 40,000 casts
            // for the hundred objects, so that the time becomes measurable.
            for (int i = 0; i < side * side; i++)
            {
                if (!Physics.Cast(ray, m_Distance, -1, out Hit hit)) continue;
                // The repeated rays follow one path, so a single hit per object is kept for
                // drawing.
                if (i == 0) m_RayHitList.Add(hit);
                hits++;
            }
        }
        return hits;
    }
}
