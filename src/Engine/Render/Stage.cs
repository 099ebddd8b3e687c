namespace Ardo.Engine;

/// <summary>All cameras and all that they may see. Lets every camera draw, in the order of their depth.</summary>
sealed class Stage : EngineSystem
{
    readonly List<Camera> _order = [];
    readonly Dictionary<Camera, CameraView> _views = [];
    int _pass;

    public List<Camera> Cameras { get; } = [];
    public RendererList Renderers { get; } = new();

    /// <summary>None without a window; all else works the same then.</summary>
    public IScreen? Screen { get; set; }

    /// <summary>Below 1 simpler versions of things are taken later.</summary>
    public float DetailScale { get; set; } = 1;

    public int NextPass() => ++_pass;

    public override void Run(Phase phase)
    {
        if (phase != Phase.Draw)
            return;
        _order.Clear();
        foreach (var camera in Cameras)
        {
            int place = _order.Count;
            while (place > 0 && _order[place - 1].Depth > camera.Depth)
                place--;
            _order.Insert(place, camera);
        }
        foreach (var camera in _order)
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
        if (!_views.TryGetValue(camera, out var view))
            _views[camera] = view = new CameraView(camera);
        view.Fill(this);
        Screen?.Draw(view);
    }

    public void Forget(Camera camera)
    {
        Cameras.Remove(camera);
        _views.Remove(camera);
    }
}
