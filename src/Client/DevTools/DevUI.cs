/*
 * Shows figures that other objects collect, refreshed at two rates. Update runs each frame but
 * touches the frame rate label only when Fps reports a new value. Look, repeated from OnOpen, sets
 * the connection colour and, while the system panel is active, rebuilds its text and the packet
 * list. The packet filter is written into the shared PacketLogger, so it isn't private to this
 * overlay. The buffer bar is driven by a message instead of polling.
 */
using System.Globalization;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.DevTools;

/// <summary>The developers' overlay: frame rate, connection state and, on demand, system information and the latest packets.</summary>
public sealed class DevUI : UIBase2D
{
    const float INTERVAL = 0.5f;
    const int MOST_FRAMES = 60, PACKETS = 14;
    const double MEBIBYTE = 1 << 20;

    static readonly Color s_connected = new(0.49f, 0.76f, 0.02f), s_lost = new(0.96f, 0.09f, 0.09f);

    /// <summary>Texts of all frame rates, created once to avoid allocations per update.</summary>
    static readonly string[] m_lookUpFPS = [.. Enumerable.Range(0, MOST_FRAMES + 1).Select(i => $"{i}")];

    public Label FpsInfo = null!, m_lbSystem = null!, m_lbPackets = null!;
    public Toggle toggleSystemInfo = null!;
    public Node goSystemInfo = null!;
    public Widget Connection = null!;

    /// <summary>How much of the buffer for received packets is in use.</summary>
    public Bar PacketBufferRate = null!;
    public Button m_btnCheat = null!;

    /// <summary>Filter for packets: text searches their names, a number searches all their values.</summary>
    public UICustomInput m_inputFilter = null!;

    /// <summary>
    /// Starts at a value no measurement gives, so that a first frame rate of 0 is also written to
    /// the label.
    /// </summary>
    int m_oldFps = -1;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Dev;

    public override void Initialize()
    {
        toggleSystemInfo.Changed.Add(() => goSystemInfo.Active = toggleSystemInfo.Value);
        m_btnCheat.Clicked.Add(static () => UIManager.Instance?.Open(eUI_TYPE.DevCheat));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        Repeat(INTERVAL, Look);
        // Casting first keeps the fraction; a division of integers would give 0 until the buffer
        // is full.
        On<Message.DevPacketBuffer>(message => PacketBufferRate.Value = (float)message.nValue / Wire.PacketDataBuffer.MAX_RECEIVE_BUFFER_SIZE);
    }

    protected override void Update()
    {
        if (Fps.Instance is not { } fps || fps.Value == m_oldFps) return;
        m_oldFps = fps.Value;
        // The texts end at index 60, so the index is capped: 144 frames per second show as "60".
        // The uncapped rate is kept for the comparison in the next frame.
        FpsInfo.Text = m_lookUpFPS[Math.Min(m_oldFps, MOST_FRAMES)];
    }

    static string Line(PacketLogger.LogInfo info)
    {
        // A result of 0 means success and adds nothing to the line; other codes are appended in
        // colour.
        string code = info.eResultCode == 0 ? "" : $" [FF7A5E]{info.eResultCode}[-]";
        return $"{(info.ePacketType == PacketLogger.ePACKET_TYPE.Send ? ">" : "<")} {info.nSeq} {info.nPacketId}{code}";
    }

    static string SystemInfo()
    {
        UnitController? pc = UnitManager.Instance?.PC;
        Vector3 place = pc?.p_Transform.Position ?? default;
        using System.Diagnostics.Process process = System.Diagnostics.Process.GetCurrentProcess();
        // Without a logger the packet figures are blank instead of failing, because the shifts
        // yield null as well. Shifting by 10 divides by 1024 and rounds down, so 2047 bytes show
        // as 1 KiB.
        PacketLogger? log = NetworkManager.Instance?.Logger;
        return string.Create(CultureInfo.InvariantCulture,
            $"{Clock.WorkTime * 1000:0.0} ms a frame\n{process.WorkingSet64 / MEBIBYTE:0} MiB, "
            + $"{GC.GetTotalMemory(forceFullCollection: false) / MEBIBYTE:0} managed\n"
            + $"zone {DataManager.Instance.Access<Data.World>().ZoneMetaID}, {UnitManager.Instance?.Units.Count() ?? 0} units\n{place.X:0.0} "
                + $"{place.Y:0.0} {place.Z:0.0}\n"
            + $"{StatsInfo.GraphicDeviceName}, {StatsInfo.GraphicMemorySize} MB, {StatsInfo.TotalMemorySize} KB\n"
            + $"connected {log?.ConnectedTime:T}\nsent {log?.SendPacketCount} ({log?.SendPacketSize >> 10} KiB)\n"
            + $"received {log?.ReceivePacketCount} ({log?.ReceivePacketSize >> 10} KiB)");
    }

    void Look()
    {
        // Set before the early return, so that the colour stays current while the panel is hidden.
        Connection.Color = NetworkManager.Instance?.IsConnected == true ? s_connected : s_lost;
        if (!goSystemInfo.Active || NetworkManager.Instance?.Logger is not { } log) return;
        m_lbSystem.Text = SystemInfo();
        // The filter has to be in place before the packets are read below. "1024" becomes the
        // number 1024 with no text, "login" the text with number 0; each input thus replaces both
        // parts.
        string wanted = m_inputFilter.Value;
        (log.Filter, log.FilterValue) = int.TryParse(wanted, CultureInfo.InvariantCulture, out int value) ? ("", value) : (wanted, 0);
        m_lbPackets.Text = string.Join('\n', log.Newest.Take(PACKETS).Select(Line));
    }
}
