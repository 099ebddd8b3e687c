using System.Globalization;

namespace Ardo.Core;

/// <summary>Reads the dates of tables and servers.</summary>
public static class StringEx
{
    const string FORMAT = "yyyy-MM-dd HH:mm";

    /// <summary>"2024-05-01 06:00"; any other text is the smallest date.</summary>
    public static DateTime GetDatetime(string text, CultureInfo? cultureInfo = null, DateTimeStyles styles = DateTimeStyles.None)
    {
        // The program comes without the cultures of countries, and the form is the same in all of them.
        if (DateTime.TryParseExact(text, FORMAT, cultureInfo ?? CultureInfo.InvariantCulture, styles, out DateTime date)) return date;
        Log.Error($"\"{text}\" is no date.");
        return DateTime.MinValue;
    }
}
