/*
 * Keeps a running total of presses, so a caller learns of new ones from the difference between two
 * calls of Count. Windows and macOS are asked directly in Count. On Linux the constructor first
 * opens its own connection to the X server and selects raw button events, which Count then drains
 * from the queue. If that setup fails, m_works turns false and the total stands still.
 */
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>
/// Counts presses of the left mouse button. A touch pad reports press and release of a tap at the same time, so that reading the button's state once a frame
/// would miss the tap.
/// </summary>
sealed unsafe partial class ClickCounter
{
    const int LeftButton = 1, RawPress = 15, CookieEvent = 35, AllMasters = 1, LongestEvent = 24;

    readonly nint m_display;
    readonly int m_extension;
    /// <summary>
    /// Stays true on Windows and macOS, where the constructor returns early because nothing has to
    /// be set up.
    /// </summary>
    bool m_works = true;
    uint m_count;

    public ClickCounter()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            // The order matters: the later calls need the open display, and m_extension is needed
            // to recognise the events that Listen selects.
            m_works = (m_display = XOpenDisplay(0)) != 0 && XQueryExtension(m_display, "XInputExtension", out m_extension, out _, out _) != 0 && Listen();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            m_works = false;
        }
    }

    /// <summary>Returns the number of presses since the start. It doesn't change if the system offers no way to count.</summary>
    public uint Count()
    {
        if (!m_works)
            return m_count;
        // The lowest bit tells whether the button was pressed since the previous call, so a call
        // adds at most one. The macOS counter is already a total and therefore replaces m_count.
        if (OperatingSystem.IsWindows())
            m_count += (uint)(GetAsyncKeyState(LeftButton) & 1);
        else if (OperatingSystem.IsMacOS())
            m_count = CGEventSourceCounterForEventType(1, 1);
        else
            ReadEvents();
        return m_count;
    }

    bool Listen()
    {
        (int major, int minor) = (2, 0);
        byte* wanted = stackalloc byte[4];
        // Memory from stackalloc may hold old data, and a stray bit would select other events.
        new Span<byte>(wanted, 4).Clear();
        // One bit per event type: 15 / 8 is byte 1 and 15 % 8 is bit 7, so that byte becomes 128.
        wanted[RawPress / 8] = 1 << (RawPress % 8);
        EventMask mask = new() { Device = AllMasters, Length = 4, Mask = wanted };
        // The version has to be agreed on before events are selected. Both calls return 0 on
        // success.
        return XIQueryVersion(m_display, ref major, ref minor) == 0 && XISelectEvents(m_display, XDefaultRootWindow(m_display), ref mask, 1) == 0;
    }

    void ReadEvents()
    {
        // XNextEvent writes a whole XEvent, which Xlib pads to 24 longs, so a smaller buffer would
        // be overrun.
        long* next = stackalloc long[LongestEvent];
        // XNextEvent blocks on an empty queue, so it is called only while events are pending.
        while (XPending(m_display) > 0)
        {
            XNextEvent(m_display, next);
            if (*(int*)next != CookieEvent)
                continue;
            var cookie = (Cookie*)next;
            // Data may be read only after XGetEventData has succeeded, and must then be released
            // with XFreeEventData.
            if (cookie->Extension == m_extension && XGetEventData(m_display, cookie) != 0)
            {
                if (cookie->Kind == RawPress && cookie->Data->Button == LeftButton)
                    m_count++;
                XFreeEventData(m_display, cookie);
            }
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Mask;
    }

    /// <summary>
    /// Xlib fills this layout, so the order and size of the fields must match its own; nuint stands
    /// for C's unsigned long.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Cookie
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public uint Id;
        public RawEvent* Data;
    }

    /// <summary>
    /// Ends at Button although the native struct goes on, which works because it is only read
    /// through Xlib's pointer.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int Sent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int state, int type);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, void* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Cookie* cookie);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Cookie* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, ref EventMask masks, int count);
}
