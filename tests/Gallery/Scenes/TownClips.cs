/*
 * Fills a clip sheet with NPCs. Each row starts three names after the one before, and the
 * remainder wraps round: row 3, column 4 gives 13 % 12, so toben.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The twelve NPCs of the town in several animations.</summary>
public sealed class TownClips : ClipSheet
{
    static readonly string[] s_folk = ["mira", "toben", "ansel", "wenna", "orrin", "lisbet", "davo", "sanna", "hale", "ilse", "perrin", "old_wyn"];

    protected override int Rows => 4;

    protected override Node Figure(int row, int column, Node world)
    {
        string name = s_folk[(row * 3 + column) % s_folk.Length];
        return Unit($"npc/{name}/{name}_ingame", world, default, 0, "");
    }
}
