namespace Ardo.Gallery.Scenes;

/// <summary>The monsters of the first field in several animations.</summary>
public class WildClips : ClipSheet
{
    static readonly string[] s_units = ["mossling", "boar", "stalker", "raider", "keeper"];

    protected override int Rows => s_units.Length;

    protected override Node Figure(int row, int column, Node world) =>
        Unit($"monster/{s_units[row]}/{s_units[row]}_ingame", world, default, 0, "");
}
