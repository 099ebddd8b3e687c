using System.Runtime.CompilerServices;

namespace Ardo.Engine;

/// <summary>What one camera shows in one frame, in the order of drawing.</summary>
sealed class CameraView(Camera camera)
{
    /// <summary>The lens in degrees for which the distances of simpler versions hold.</summary>
    const float UsualLens = 40;

    /// <summary>Models in windows show all their details, however far the interface's camera stands.</summary>
    const float CloseUp = .001f;

    /// <summary>Frames in which a new picture, mostly still covered, finds out how much detail it can have.</summary>
    const int Settling = 30;

    /// <summary>So many of those who look largest keep their full form, however slow the machine is.</summary>
    const int MostWhole = 4;

    /// <summary>Metres beyond which nobody sees whether it is full.</summary>
    const float WholeTo = 14;

    /// <summary>Who has it keeps it until somebody else looks larger by more than this share.</summary>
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

    /// <summary>The scene, without models that stand in windows.</summary>
    public ReadOnlySpan<DrawItem> Items => m_world.Items;

    /// <summary>Further changes of the finished picture, in their order.</summary>
    public List<ImageEffect> Effects { get; } = [];

    /// <summary>Below 1 things keep their details for longer.</summary>
    public float DetailScale { get; private set; }

    /// <summary>From now on things don't change their details by themselves.</summary>
    public bool Settled => m_frames > Settling;

    /// <summary>A narrow lens brings things nearer.</summary>
    public float LensScale { get; private set; }

    /// <summary>Another number for each time something is drawn.</summary>
    public int Pass { get; private set; }

    /// <summary>What a model in a window consists of.</summary>
    public ReadOnlySpan<DrawItem> ItemsOf(Node model) => m_models.TryGetValue(model, out var list) ? list.Items : [];

    /// <summary>Finds what the camera sees among all renderers.</summary>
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

    /// <summary>What all parts that follow this bone have in common.</summary>
    public BodyLod BodyOf(Node leader) => m_bodies.GetValue(leader, static _ => new BodyLod());

    /// <summary>Lets a body that is in view now compete for its full form.</summary>
    public void Rank(BodyLod body, Node leader)
    {
        if (Camera.Subject.Live() is { } subject && IsOf(subject, leader))
            body.IsWhole = true;
        else if (body.Distance < WholeTo)
            m_near.Add(body);
        else
            body.IsWhole = false;
    }

    /// <summary>Whether something of the scene is in view, and how far away.</summary>
    public bool Sees(Renderer renderer, out float distance)
    {
        var box = renderer.Bounds;
        distance = Vector3.Distance(box.Center, m_eye);
        float farthest = Camera.LayerDistances[renderer.Node.Layer];
        return SeesLayer(renderer) && !(farthest > 0 && distance > farthest) && m_frustum.Sees(box);
    }

    /// <summary>For the next picture: this one has its parts already.</summary>
    void ChooseWhole()
    {
        if (m_near.Count > MostWhole)
            m_near.Sort(static (a, b) => Far(a).CompareTo(Far(b)));
        for (int i = 0; i < m_near.Count; i++)
            m_near[i].IsWhole = i < MostWhole;
        m_near.Clear();

        static float Far(BodyLod body) => body.Distance * (body.IsWhole ? Kept : 1);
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
