namespace Ardo.Engine;

/// <summary>What only the window can do for the device services.</summary>
interface IDeviceWindow
{
    string Clipboard { get; set; }

    bool VerticalSync { set; }
}
