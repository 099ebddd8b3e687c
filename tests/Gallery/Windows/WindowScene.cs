using Ardo.Net;

namespace Ardo.Gallery;

/// <summary>A window of the game, opened by the game's own managers with the data of a small account.</summary>
sealed class WindowScene(string name, Action<UIManager, Node> open) : Scene
{
    /// <summary>The windows that need a parameter, in all their states.</summary>
    public static IReadOnlyList<WindowScene> Samples { get; } = [.. WindowSamples.All.Select(sample => new WindowScene(sample.Name, sample.Open))];

    public override string Name => name;

    /// <summary>What opens in front of the player's eyes takes its time.</summary>
    public override float Seconds =>
        name.EndsWith(".Open", StringComparison.Ordinal) || name.StartsWith("DungeonResult", StringComparison.Ordinal) ? 6 : base.Seconds;

    /// <summary>A sample, else any window by its type.</summary>
    public static new Scene? Find(string name)
    {
        if (Samples.FirstOrDefault(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } sample) return sample;
        return Enum.TryParse(name, ignoreCase: true, out eUI_TYPE type) && !char.IsAsciiDigit(name[0]) ? new WindowScene(name, (ui, _) => ui.Open(type)) : null;
    }

    public override void Build(Node ui)
    {
        if (UIManager.Instance == null) SampleGame.Start();
        UIManager manager = UIManager.Instance!;
        // Two cameras would draw everything twice.
        foreach (UiCamera camera in ui.Root.GetAll<UiCamera>(below: true)) camera.Node.Active = false;
        manager.SetActiveCamera(true);
        Node backdrop = Read("Backdrop", manager.Node);
        backdrop.Name = "backdrop";
        open(manager, backdrop);
        // Nobody answers here.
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
            hint.Tell(null);
            hint.Enabled = true;
        }
        Node.Find("backdrop")?.Destroy(now: true);
        manager.SetActiveCamera(false);
        foreach (UiCamera camera in ui.Root.GetAll<UiCamera>(below: true, inactive: true)) camera.Node.Active = true;
    }
}
