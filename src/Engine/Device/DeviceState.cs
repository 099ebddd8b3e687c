using System.Net.NetworkInformation;

namespace Ardo.Engine;

/// <summary>The device as this run sees it; the window and tests set what they know.</summary>
sealed class DeviceState : EngineSystem
{
    const double ReachabilityHolds = 2;

    string? _dataFolder;
    int _reachability = -1;
    double _reachabilityAt;

    public IDeviceWindow? Window { get; set; }

    public Vector2 ScreenSize { get; set; } = new(1280, 720);

    public string Clipboard { get; set; } = "";

    public bool VerticalSync { get; set; }

    public int Language { get; set; } = SystemLanguage.Find();

    public KeepAwake KeepAwake { get; } = new();

    public string DataFolder
    {
        get => _dataFolder ??= Directory.CreateDirectory(Environment.GetEnvironmentVariable("ARDO_DATA") is { Length: > 0 } wanted
            ? wanted
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Ardo")).FullName;
        set => _dataFolder = value;
    }

    /// <summary>A desktop has no carrier, and a server on the same machine needs no more than the machine itself.</summary>
    public int Reachability
    {
        get
        {
            double now = App.Loop.Clock.RealTime;
            if (_reachability < 0 || now > _reachabilityAt + ReachabilityHolds)
                (_reachability, _reachabilityAt) = (NetworkInterface.GetAllNetworkInterfaces().Any(card => card.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown) ? 2 : 0, now);
            return _reachability;
        }
        set => (_reachability, _reachabilityAt) = (value, double.PositiveInfinity);
    }

    public override void End() => KeepAwake.On = false;
}
