using System.Globalization;

namespace Ardo.Core;

/// <summary>Parses dates in tables and server responses.</summary>
public static class StringEx
{
    const string FORMAT = "yyyy-MM-dd HH:mm";

    /// <summary>Parses a date such as "2024-05-01 06:00". For any other text logs an error and returns the smallest date.</summary>
    public static DateTime GetDatetime(string text, CultureInfo? cultureInfo = null, DateTimeStyles styles = DateTimeStyles.None)
    {
        // The invariant culture is sufficient, since the format is fixed. Other cultures aren't included in the program.
        if (DateTime.TryParseExact(text, FORMAT, cultureInfo ?? CultureInfo.InvariantCulture, styles, out DateTime date)) return date;
        Log.Error($"\"{text}\" is no date.");
        return DateTime.MinValue;
    }
}
