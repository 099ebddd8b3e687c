using System.Net.NetworkInformation;

namespace Ardo.Engine;

/// <summary>The device as this run sees it; the window and tests set what they know.</summary>
sealed class DeviceState : EngineSystem
{
    static readonly TimeSpan s_cardsHold = TimeSpan.FromSeconds(2);

    string? m_dataFolder;
    System.Threading.Timer? m_cards;
    volatile int m_reachability = -1;

    public IDeviceWindow? Window { get; set; }

    public Vector2 ScreenSize { get; set; } = new(1280, 720);

    public string Clipboard { get; set; } = "";

    public bool VerticalSync { get; set; }

    public int Language { get; set; } = SystemLanguage.Find();

    public KeepAwake KeepAwake { get; } = new();

    public string DataFolder
    {
        get => m_dataFolder ??= Directory.CreateDirectory(Environment.GetEnvironmentVariable("ARDO_DATA") is { Length: > 0 } wanted
            ? wanted
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Ardo")).FullName;
        set => m_dataFolder = value;
    }

    /// <summary>A desktop has no carrier, and a server on the same machine needs no more than the machine itself.</summary>
    public int Reachability
    {
        get
        {
            if (m_reachability < 0)
            {
                m_reachability = LookAtCards();
                // Systems don't tell of every pulled cable, and reading the cards would hold a frame up.
                m_cards = new System.Threading.Timer(_ => LookAgain(), null, s_cardsHold, s_cardsHold);
            }
            return m_reachability;
        }
        set
        {
            m_cards?.Dispose();
            m_cards = null;
            m_reachability = value;
        }
    }

    public override void End()
    {
        m_cards?.Dispose();
        KeepAwake.On = false;
    }

    static int LookAtCards() =>
        NetworkInterface.GetAllNetworkInterfaces().Any(card => card.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown) ? 2 : 0;

    void LookAgain()
    {
        int found = LookAtCards();
        if (m_cards != null)
            m_reachability = found;
    }
}
