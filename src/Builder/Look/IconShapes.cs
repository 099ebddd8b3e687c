using Material.Icons;

namespace Ardo.Builder.Look;

/// <summary>The outlines of icons by name, in 24 units: those of the icon set, and what it lacks.</summary>
public static class IconShapes
{
    static readonly Dictionary<string, string> s_own = new(StringComparer.OrdinalIgnoreCase)
    {
        // The set's needle is a doctor's.
        ["SewingNeedle"] =
            "M3.00 21.00L14.00 12.20L20.04 6.93C22.16 4.81 19.19 1.84 17.07 3.96L11.80 10.00ZM14.31 9.69C14.24 8.20 17.28 4.88 18.84 5.16C19.12 6.72 15.80 "
            + "9.76 14.31 9.69ZM18.6 6.6C22.8 9.4 22.9 13.4 19.2 14.6C16.6 15.5 16 17.2 18.3 20L16.7 21.3C13 17.2 14.2 13.9 18.4 12.6C20.3 12 20.1 "
                + "10.2 17.4 8.2Z",
    };

    public static string? Find(string name) =>
        s_own.GetValueOrDefault(name) ?? (Enum.TryParse(name, true, out MaterialIconKind kind) ? MaterialIconDataProvider.GetData(kind) : null);
}
