using System.Net.NetworkInformation;

namespace Ardo.Engine;

/// <summary>State behind <see cref="Device"/>. The window sets the values that it knows; tests can set any value.</summary>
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

    /// <summary>
    /// Network connection: 0 none, 2 local network. An unknown adapter state counts as connected, since the server may run on the same machine.
    /// </summary>
    public int Reachability
    {
        get
        {
            if (m_reachability < 0)
            {
                m_reachability = LookAtCards();
                // Checks the adapters regularly in the background: not every system reports a pulled cable, and the check would delay a frame.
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
