using System.Text;

namespace Ardo.Core;

// Functions for numbers and file names.
public static partial class Util
{
    public static string FileNameFromPath(string strPath) => Path.GetFileName(strPath);

    public static double ConvertBytesToMegabytes(long bytes) => bytes / 1_048_576.0;

    /// <summary>Whether the device is connected other than by a mobile network.</summary>
    public static bool CheckWifi() => Device.Reachability == 2;

    public static byte[] StringToByte(string str) => Encoding.Unicode.GetBytes(str);

    public static long Min(long a, long b) => Math.Min(a, b);

    public static long Max(long a, long b) => Math.Max(a, b);

    public static long Clamp(long value, long min, long max) => value < min ? min : value > max ? max : value;
}
