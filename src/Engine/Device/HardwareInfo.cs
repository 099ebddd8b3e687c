/*
 * Determines its values once, when the class is first used, and keeps them for the run. On Windows
 * they come from the registry; elsewhere Text returns null, so that the ?? chains go on to files
 * in /sys and /proc and then to a fallback. Lines turns a missing or unreadable file into an empty
 * array, so a failed read leads to the fallback instead of an exception.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Win32;

namespace Ardo.Engine;

/// <summary>Hardware information from the operating system. A value that the system doesn't offer is replaced by "Desktop", 0 or an estimate.</summary>
static class HardwareInfo
{
    const string Processor = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0";
    const string Bios = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS";
    const string Graphics = @"HKEY_LOCAL_MACHINE\SYSTEM\CurrentControlSet\Control\Class\{4d36e968-e325-11ce-bfc1-08002be10318}\0000";

    public static string Model { get; } = Text(Bios, "SystemProductName") ?? Line("/sys/class/dmi/id/product_name") ?? "Desktop";

    public static string ProcessorName { get; } = Text(Processor, "ProcessorNameString")
        ?? CpuInfo("model name") ?? RuntimeInformation.ProcessArchitecture.ToString();

    public static int ProcessorMhz { get; } = Number(Text(Processor, "~MHz") ?? CpuInfo("cpu MHz"));

    /// <summary>Memory of the largest graphics card in MB. Without a card a quarter of the main memory, which the graphics chip shares.</summary>
    public static int GraphicsMemoryMb { get; } = Math.Max(LargestCard(), 0) is > 0 and var card
        ? card : (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 22);

    /// <summary>
    /// Returns MB, since a shift by 20 bits divides the bytes by 1,048,576. A result of 0 makes
    /// GraphicsMemoryMb use its estimate.
    /// </summary>
    static int LargestCard()
    {
        if (OperatingSystem.IsWindows())
            return Registry.GetValue(Graphics, "HardwareInformation.qwMemorySize", null) is long bytes ? (int)(bytes >> 20) : 0;
        if (!Directory.Exists("/sys/class/drm"))
            return 0;
        // The pattern matches card0 but not its connectors, such as card0-DP-1. A card without a
        // readable size counts as 0, and DefaultIfEmpty keeps Max from throwing when there is no
        // card.
        return Directory.GetDirectories("/sys/class/drm", "card?")
            .Select(card => long.TryParse(Line(card + "/device/mem_info_vram_total"), out long bytes) ? (int)(bytes >> 20) : 0).DefaultIfEmpty().Max();
    }

    static string? Text(string key, string name) =>
        OperatingSystem.IsWindows() ? Convert.ToString(Registry.GetValue(key, name, null), CultureInfo.InvariantCulture)?.Trim() : null;

    /// <summary>
    /// Takes the first matching line and returns what follows its first colon: "cpu MHz : 2400.000"
    /// gives "2400.000". Without a match the result is null.
    /// </summary>
    static string? CpuInfo(string name) =>
        Lines("/proc/cpuinfo").FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim();

    static string? Line(string file) => Lines(file) is [{ Length: > 0 } first, ..] ? first.Trim() : null;

    static string[] Lines(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadAllLines(file) : [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    /// <summary>
    /// Drops the decimals, so "2400.5" becomes 2400; null or text that isn't a number gives 0.
    /// </summary>
    static int Number(string? text) => double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? (int)number : 0;
}
