using System.Globalization;

namespace Ardo.Core;

/// <summary>Parses hexadecimal text, and finds and counts characters.</summary>
public static class StringHelper
{
    public static bool IsSame(string s, string compare, bool IgnoreCase) =>
        string.Compare(s, compare, IgnoreCase, CultureInfo.CurrentCulture) == 0;

    public static int HexStringToDecInt(string hexString) => int.Parse(hexString, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    public static uint HexStringToDecUint32(string hexString) =>
        uint.Parse(hexString, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    /// <summary>Interprets hexadecimal digits as the bits of a float.</summary>
    public static float HexStringToDecFloat(string hexString) =>
        BitConverter.UInt32BitsToSingle(uint.Parse(hexString, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));

    /// <summary>Returns the index of the n-th occurrence of a character, with n starting at 1; −1 if there are fewer.</summary>
    public static int IndexOfOrder(string str, char value, int nOrder)
    {
        int place = -1;
        for (int n = 0; n < nOrder; n++)
            if ((place = str.IndexOf(value, place + 1)) < 0) return -1;
        return place;
    }

    public static int CountOf(string strText, char value) => strText.Count(letter => letter == value);
}
