namespace Ardo.Engine;

/// <summary>Lets every camera draw, in the order of their depth.</summary>
sealed class Drawing : EngineSystem
{
    readonly List<Camera> _order = [];

    public List<Camera> Cameras { get; } = [];

    /// <summary>None without a window; all else works the same then.</summary>
    public IScreen? Screen { get; set; }

    public override void Run(Phase phase)
    {
        if (phase != Phase.Draw)
            return;
        _order.Clear();
        _order.AddRange(Cameras.OrderBy(camera => camera.Depth));
        foreach (var camera in _order)
            Render(camera);
    }

    public void Render(Camera camera)
    {
        camera.PreCull.Invoke(camera);
        Screen?.Draw(new CameraView(camera));
    }
}
