using System.Globalization;

namespace Ardo.Core;

/// <summary>Hexadecimal texts, and characters counted.</summary>
public static class StringHelper
{
    public static bool IsSame(string s, string compare, bool IgnoreCase) =>
        string.Compare(s, compare, IgnoreCase, CultureInfo.CurrentCulture) == 0;

    public static int HexStringToDecInt(string hexString) => int.Parse(hexString, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    public static uint HexStringToDecUint32(string hexString) =>
        uint.Parse(hexString, NumberStyles.HexNumber, CultureInfo.InvariantCulture);

    /// <summary>The digits are the bits of the number.</summary>
    public static float HexStringToDecFloat(string hexString) =>
        BitConverter.UInt32BitsToSingle(uint.Parse(hexString, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));

    /// <summary>Where a character stands for the n-th time, counted from 1; -1 when it doesn't.</summary>
    public static int IndexOfOrder(string str, char value, int nOrder)
    {
        int place = -1;
        for (int n = 0; n < nOrder; n++)
            if ((place = str.IndexOf(value, place + 1)) < 0) return -1;
        return place;
    }

    public static int CountOf(string strText, char value) => strText.Count(letter => letter == value);
}
