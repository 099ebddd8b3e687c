namespace Ardo.Core;

/// <summary>Device information that the client sends to the servers.</summary>
public static class StatsInfo
{
    /// <summary>The device's model name as its manufacturer gives it.</summary>
    public static string DeviceModel => Device.Model;

    /// <summary>Name and version of the operating system.</summary>
    public static string os => Device.System;
}
