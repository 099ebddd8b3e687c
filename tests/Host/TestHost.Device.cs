namespace Ardo.Host;

public partial class TestHost
{
    readonly string m_dataFolder = Directory.CreateTempSubdirectory("ardo-test-").FullName;

    /// <summary>Simulated keyboard, mouse and touch input, which takes effect in the next frame.</summary>
    public DeviceInput Devices => App.System<DeviceInput>();

    /// <summary>The size of the simulated window in pixels.</summary>
    public Vector2 ScreenSize { get => App.System<DeviceState>().ScreenSize; set => App.System<DeviceState>().ScreenSize = value; }

    /// <summary>Whether the device has a network connection.</summary>
    public bool HasNetwork { set => App.System<DeviceState>().Reachability = value ? 2 : 0; }

    /// <summary>Clicks for one frame. Positions are in pixels from the lower left corner.</summary>
    public void Tap(Vector2 position)
    {
        Devices.Mouse(position, pressed: true);
        Step();
        Devices.Mouse(position, pressed: false);
        Step();
    }

    /// <summary>Presses for this many seconds and releases.</summary>
    public void Hold(Vector2 position, float seconds)
    {
        Devices.Mouse(position, pressed: true);
        Pass(seconds);
        Devices.Mouse(position, pressed: false);
        Step();
    }

    /// <summary>Presses, moves evenly to the second position and releases.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10)
    {
        for (int i = 0; i <= frames; i++)
        {
            Devices.Mouse(Vector2.Lerp(from, to, (float)i / frames), pressed: true);
            Step();
        }
        Devices.Mouse(to, pressed: false);
        Step();
    }

    /// <summary>Presses all of these keys together and releases them in the next frame.</summary>
    public virtual void Press(params string[] keys)
    {
        foreach (string key in keys)
            Devices.Key(key, down: true);
        Step();
        foreach (string key in keys)
            Devices.Key(key, down: false);
        Step();
    }

    /// <summary>Presses a controller's button and releases it in the next frame.</summary>
    public void Press(Command button)
    {
        foreach (uint held in (uint[])[1u << (int)button, 0])
        {
            Devices.Controller(0, "Pad", [0, 0, 0, 0], held);
            Step();
        }
    }

    public void Type(string text)
    {
        Devices.Type(text);
        Step();
    }

    void StartDevices()
    {
        DeviceState device = App.System<DeviceState>();
        // Some files are written beside the data folder.
        device.DataFolder = Directory.CreateDirectory(Path.Combine(m_dataFolder, "data")).FullName;
        (device.Language, device.Reachability, device.ScreenSize) = (10, 2, new(1280, 720));
    }

    void EndDevices()
    {
        try
        {
            Directory.Delete(m_dataFolder, recursive: true);
        }
        catch (IOException)
        {
            // a task that the test has left behind is still writing; the operating system deletes the temporary folder later
        }
    }
}
