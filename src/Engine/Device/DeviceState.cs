using System.Net.NetworkInformation;

namespace Ardo.Engine;

/// <summary>The device as this run sees it; the window and tests set what they know.</summary>
sealed class DeviceState : EngineSystem
{
    static readonly TimeSpan CardsHold = TimeSpan.FromSeconds(2);

    string? _dataFolder;
    System.Threading.Timer? _cards;
    volatile int _reachability = -1;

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
            if (_reachability < 0)
            {
                _reachability = LookAtCards();
                // Systems don't tell of every pulled cable, and reading the cards would hold a frame up.
                _cards = new System.Threading.Timer(_ => LookAgain(), null, CardsHold, CardsHold);
            }
            return _reachability;
        }
        set
        {
            _cards?.Dispose();
            _cards = null;
            _reachability = value;
        }
    }

    public override void End()
    {
        _cards?.Dispose();
        KeepAwake.On = false;
    }

    static int LookAtCards() =>
        NetworkInterface.GetAllNetworkInterfaces().Any(card => card.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown) ? 2 : 0;

    void LookAgain()
    {
        int found = LookAtCards();
        if (_cards != null)
            _reachability = found;
    }
}
