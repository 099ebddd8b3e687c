namespace Ardo.Core;

/// <summary>Information about the device. The client sends a part of it to the servers.</summary>
public static class StatsInfo
{
    /// <summary>The device's model name as its manufacturer gives it.</summary>
    public static string DeviceModel => Device.Model;

    /// <summary>Name and version of the operating system.</summary>
    public static string os => Device.System;

    public static string DeviceName => Environment.MachineName;

    public static string GraphicDeviceName => Device.GraphicsName;

    /// <summary>Memory of the graphics card in MB.</summary>
    public static int GraphicMemorySize => Device.GraphicsMemoryMb;

    /// <summary>Managed memory in use in kilobytes, after unused objects have been removed.</summary>
    public static long CurrentMemorySize => GC.GetTotalMemory(forceFullCollection: true) >> 10;

    /// <summary>Main memory of the device in kilobytes.</summary>
    public static long TotalMemorySize => (long)Device.MemoryMb << 10;
}
