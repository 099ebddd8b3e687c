using Material.Icons;

namespace Ardo.Builder.Look;

/// <summary>Icon outlines by name, as SVG paths in a square of 24 units: those of the icon set, and additional ones that the set lacks.</summary>
public static class IconShapes
{
    static readonly Dictionary<string, string> s_own = new(StringComparer.OrdinalIgnoreCase)
    {
        // The icon set has only modern clothes and equipment.
        ["KnightHelmet"] = "M12 2C6.5 2 3 6 3 11.5V19L7.6 22V13H10.6V19.5H13.4V13H16.4V22L21 19V11.5C21 6 17.5 2 12 2Z",
        ["Boot"] =
            "M6.5 2H15.5V5.2H6.5ZM7.2 6.4H14.8V12.6C14.8 13.8 15.8 14.4 17.2 14.9L19.8 15.9C21.2 16.5 22 17.4 22 19V21.5H6V16.4C7.2 13.2 7.2 9.6 7.2 6.4Z",
        ["Gauntlet"] =
            "M8 17.6V16C5.6 14.6 3 12 3 10.2C3 8.6 5 8.2 6 9.5L7.6 11.6V4.6C7.6 3 9 2 10.8 2H15C17.9 2 19.6 3.9 19.6 6.9V12C19.6 14.2 18.4 15.6 17.4 16.4V17.6Z"
            + "M7.2 18.8H18.2L19 22H6.4Z",
        ["EarDrops"] = "M6.1 2H7.9V7.6L10.8 13.4L7 20L3.2 13.4L6.1 7.6ZM16.1 4H17.9V9.6L20.8 15.4L17 22L13.2 15.4L16.1 9.6Z",
        ["Bangle"] =
            "M12 3.5C6.4 3.5 2 6.8 2 11S6.4 18.5 12 18.5S22 15.2 22 11S17.6 3.5 12 3.5M12 6.9C15.8 6.9 18.6 8.7 18.6 11S15.8 15.1 12 15.1S5.4 13.3 5.4 11"
            + "S8.2 6.9 12 6.9M12 13.4L16 17.9L12 22.4L8 17.9Z",
        ["Tunic"] = "M8.4 2.5L12 4.8L15.6 2.5L22 7.6L19.4 11.8L17 10.4V13.2H7V10.4L4.6 11.8L2 7.6ZM7 14.2H17V15.8H7ZM7 16.8H17L18.6 22H5.4Z",
        ["HandLantern"] = "M11 1H13V3.2L18.4 8H5.6L11 3.2ZM7.4 9H16.6L18 13.4L15.8 18H8.2L6 13.4ZM7.6 19H16.4V22H7.6Z",
        // The needle of the icon set is a medical syringe.
        ["SewingNeedle"] =
            "M3.00 21.00L14.00 12.20L20.04 6.93C22.16 4.81 19.19 1.84 17.07 3.96L11.80 10.00ZM14.31 9.69C14.24 8.20 17.28 4.88 18.84 5.16C19.12 6.72 15.80 "
            + "9.76 14.31 9.69ZM18.6 6.6C22.8 9.4 22.9 13.4 19.2 14.6C16.6 15.5 16 17.2 18.3 20L16.7 21.3C13 17.2 14.2 13.9 18.4 12.6C20.3 12 20.1 "
                + "10.2 17.4 8.2Z",
    };

    public static string? Find(string name) =>
        s_own.GetValueOrDefault(name) ?? (Enum.TryParse(name, true, out MaterialIconKind kind) ? MaterialIconDataProvider.GetData(kind) : null);

    /// <summary>Returns a hint for the error message about an unknown name: the known names that contain it or are part of it.</summary>
    public static string Near(string name)
    {
        string[] near =
        [
            .. s_own.Keys.Concat(Enum.GetNames<MaterialIconKind>())
                .Where(known => known.Contains(name, StringComparison.OrdinalIgnoreCase) || name.Contains(known, StringComparison.OrdinalIgnoreCase))
                .OrderBy(known => Math.Abs(known.Length - name.Length)).Take(5),
        ];
        return near.Length == 0 ? "" : $"; near it are {string.Join(", ", near)}";
    }
}
