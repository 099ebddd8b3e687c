using Ardo.Net;

namespace Ardo.Gallery;

/// <summary>One of the client's windows, opened by the client's own managers with sample data.</summary>
sealed class WindowScene(string name, Action<UIManager, Node> open) : Scene
{
    /// <summary>All prepared samples.</summary>
    public static IReadOnlyList<WindowScene> Samples { get; } = [.. WindowSamples.All.Select(sample => new WindowScene(sample.Name, sample.Open))];

    public override string Name => name;

    /// <summary>Some windows open with a long animation, which has to end before the picture is taken.</summary>
    public override float Seconds =>
        name.EndsWith(".Open", StringComparison.Ordinal) || name.StartsWith("DungeonResult", StringComparison.Ordinal) ? 6 : base.Seconds;

    /// <summary>Finds a sample by its name, or any window by its type; null if there is none.</summary>
    public static new Scene? Find(string name)
    {
        if (Samples.FirstOrDefault(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } sample) return sample;
        return Enum.TryParse(name, ignoreCase: true, out eUI_TYPE type) && !char.IsAsciiDigit(name[0]) ? new WindowScene(name, (ui, _) => ui.Open(type)) : null;
    }

    public override void Build(Node ui)
    {
        if (UIManager.Instance == null) SampleGame.Start();
        UIManager manager = UIManager.Instance!;
        // The gallery's own camera is switched off, or everything would be drawn twice.
        foreach (UiCamera camera in ui.Root.GetAll<UiCamera>(below: true)) camera.Node.Active = false;
        manager.SetActiveCamera(true);
        Node backdrop = Read("Backdrop", manager.Node);
        backdrop.Name = "backdrop";
        open(manager, backdrop);
        // There is no server, so the client must not wait for answers.
        NetworkManager.Instance?.Receiver?.Waits.Clear();
    }

    public override void Clear(Node ui)
    {
        UIManager manager = UIManager.Instance!;
        manager.RemoveAll(bComplete: true);
        manager.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
        manager.m_IngameDebug!.Active = false;
        if (manager.Node.GetBelow<MouseTooltip>() is { Enabled: false } hint)
        {
            hint.ShowFor(null);
            hint.Enabled = true;
        }
        Node.Find("backdrop")?.Destroy(now: true);
        manager.SetActiveCamera(false);
        foreach (UiCamera camera in ui.Root.GetAll<UiCamera>(below: true, inactive: true)) camera.Node.Active = true;
    }
}
