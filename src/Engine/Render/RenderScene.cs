namespace Ardo.Engine;

/// <summary>All cameras and renderers. Draws the cameras each frame, in the order of <see cref="Camera.Depth"/>.</summary>
sealed class RenderScene : EngineSystem
{
    readonly List<Camera> m_order = [];
    readonly Dictionary<Camera, CameraView> m_views = [];
    int m_pass;

    public List<Camera> Cameras { get; } = [];
    public RendererList Renderers { get; } = new();

    /// <summary>Draws what the cameras see; null if there is no window.</summary>
    public IRenderBackend? Screen { get; set; }

    /// <summary>Scale for level-of-detail distances; below 1, details stay visible farther away.</summary>
    public float LodScale { get; set; } = 1;

    public int NextPass() => ++m_pass;

    public override void Run(Phase phase)
    {
        if (phase != Phase.Draw)
            return;
        m_order.Clear();
        foreach (var camera in Cameras)
        {
            int place = m_order.Count;
            while (place > 0 && m_order[place - 1].Depth > camera.Depth)
                place--;
            m_order.Insert(place, camera);
        }
        foreach (var camera in m_order)
        {
            try
            {
                Render(camera);
            }
            catch (Exception e)
            {
                Log.Fault(e, camera, "drawing");
            }
        }
    }

    public void Render(Camera camera)
    {
        camera.PreCull.Invoke(camera);
        if (!m_views.TryGetValue(camera, out var view))
            m_views[camera] = view = new CameraView(camera);
        view.Fill(this);
        Screen?.Draw(view);
    }

    public void Forget(Camera camera)
    {
        Cameras.Remove(camera);
        m_views.Remove(camera);
    }
}
