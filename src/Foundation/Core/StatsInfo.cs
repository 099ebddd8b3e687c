namespace Ardo.Core;

/// <summary>What the game tells the servers of the machine it runs on.</summary>
public static class StatsInfo
{
    /// <summary>As its maker calls it.</summary>
    public static string DeviceModel => Device.Model;

    /// <summary>The operating system and its version.</summary>
    public static string os => Device.System;
}
