namespace Ardo.Engine;

/// <summary>Device functions that only the window can provide.</summary>
interface IDeviceWindow
{
    string Clipboard { get; set; }

    bool VerticalSync { set; }
}
