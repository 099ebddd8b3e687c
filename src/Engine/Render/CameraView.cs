using System.Runtime.CompilerServices;

namespace Ardo.Engine;

/// <summary>Everything that a camera draws in one frame, in drawing order.</summary>
sealed class CameraView(Camera camera)
{
    /// <summary>The field of view in degrees for which the level-of-detail distances are defined.</summary>
    const float UsualLens = 40;

    /// <summary>Scale for the distance of models in the UI, so that they are always drawn at full detail.</summary>
    const float CloseUp = .001f;

    /// <summary>
    /// Number of frames at the start in which the level of detail may adapt freely to the machine's speed. A loading screen mostly covers the image then.
    /// </summary>
    const int Settling = 30;

    /// <summary>Number of characters, the largest on the screen, that are always drawn at full detail.</summary>
    const int MaxFullDetail = 4;

    /// <summary>Distance in metres beyond which full detail makes no visible difference.</summary>
    const float FullDetailDistance = 14;

    /// <summary>
    /// Factor on the distance of characters that already have full detail, so that two characters of similar size don't alternate from frame to frame.
    /// </summary>
    const float Kept = .85f;

    readonly DrawList m_world = new();
    readonly ConditionalWeakTable<Node, BodyLod> m_bodies = [];
    readonly List<BodyLod> m_near = [];
    readonly Dictionary<Node, DrawList> m_models = [];
    int m_frames;
    Frustum m_frustum;
    Vector3 m_eye;

    public Camera Camera { get; } = camera;
    public Matrix4x4 ViewProjection { get; private set; }

    /// <summary>The scene's items, without models in the UI.</summary>
    public ReadOnlySpan<DrawItem> Items => m_world.Items;

    /// <summary>Image effects that are applied to the finished image, in this order.</summary>
    public List<ImageEffect> Effects { get; } = [];

    /// <summary>Scale for level-of-detail distances; below 1, details stay visible farther away.</summary>
    public float DetailScale { get; private set; }

    /// <summary>Whether the first frames are over. From then on an object's level of detail only changes together with its distance.</summary>
    public bool Settled => m_frames > Settling;

    /// <summary>Scale for distances by the field of view: a narrow field of view makes objects appear nearer.</summary>
    public float LensScale { get; private set; }

    /// <summary>A new number each time that a camera draws.</summary>
    public int Pass { get; private set; }

    /// <summary>Returns the items of a model in the UI.</summary>
    public ReadOnlySpan<DrawItem> ItemsOf(Node model) => m_models.TryGetValue(model, out var list) ? list.Items : [];

    /// <summary>Collects the visible items of all renderers.</summary>
    public void Fill(RenderScene renderScene)
    {
        m_world.Clear();
        m_models.Clear();
        Effects.Clear();
        foreach (var component in Camera.Node.Components)
        {
            if (component is ImageEffect { Enabled: true } effect)
                Effects.Add(effect);
        }
        foreach (var batch in Camera.Batches)
        {
            if (batch.Model is { } model)
                m_models.TryAdd(model, new DrawList());
        }
        Pass = renderScene.NextPass();
        m_frames++;
        DetailScale = renderScene.LodScale;
        LensScale = Camera.Orthographic ? 1 : Camera.FieldOfView / UsualLens;
        ViewProjection = Camera.ViewProjection;
        (m_frustum, m_eye) = (new Frustum(ViewProjection), Camera.Node.Position);
        foreach (var renderer in renderScene.Renderers)
        {
            try
            {
                Add(renderer);
            }
            catch (Exception e)
            {
                Log.Fault(e, renderer, "collecting");
            }
        }
        ChooseWhole();
        Finish(m_world);
        foreach (var list in m_models.Values)
            Finish(list);
    }

    /// <summary>Returns the shared level of detail of all parts that follow this root bone.</summary>
    public BodyLod BodyOf(Node leader) => m_bodies.GetValue(leader, static _ => new BodyLod());

    /// <summary>Registers a visible character as a candidate for full detail.</summary>
    public void Rank(BodyLod body, Node leader)
    {
        if (Camera.Subject.Live() is { } subject && IsOf(subject, leader))
            body.IsFullDetail = true;
        else if (body.Distance < FullDetailDistance)
            m_near.Add(body);
        else
            body.IsFullDetail = false;
    }

    /// <summary>Whether a renderer of the scene is in view, and its distance in metres.</summary>
    public bool Sees(Renderer renderer, out float distance)
    {
        var box = renderer.Bounds;
        distance = Vector3.Distance(box.Center, m_eye);
        float farthest = Camera.LayerDistances[renderer.Node.Layer];
        return SeesLayer(renderer) && !(farthest > 0 && distance > farthest) && m_frustum.Sees(box);
    }

    /// <summary>Chooses the characters that are drawn at full detail from the next frame on. The current frame's items have already been collected.</summary>
    void ChooseWhole()
    {
        if (m_near.Count > MaxFullDetail)
            m_near.Sort(static (a, b) => Far(a).CompareTo(Far(b)));
        for (int i = 0; i < m_near.Count; i++)
            m_near[i].IsFullDetail = i < MaxFullDetail;
        m_near.Clear();

        static float Far(BodyLod body) => body.Distance * (body.IsFullDetail ? Kept : 1);
    }

    static bool IsOf(Node subject, Node? part)
    {
        while (part != null && part != subject)
            part = part.Parent;
        return part != null;
    }

    bool SeesLayer(Renderer renderer) => (Camera.Mask & 1 << renderer.Node.Layer) != 0;

    void Add(Renderer renderer)
    {
        if (!SeesLayer(renderer))
            return;
        var model = m_models.Count > 0 ? ModelAbove(renderer.Node) : null;
        if (model != null)
            renderer.Collect(this, model, Vector3.Distance(renderer.Bounds.Center, m_eye) * CloseUp);
        else if (!Camera.ShowsWindows && !App.System<UiScene>().IsInWindow(renderer) && Sees(renderer, out float distance))
            renderer.Collect(this, m_world, distance);
    }

    DrawList? ModelAbove(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            if (m_models.TryGetValue(node, out var list))
                return list;
        }
        return null;
    }

    void Finish(DrawList list)
    {
        list.Sort();
        foreach (var item in list.Items)
            item.Renderer.Seen(Camera);
    }
}
