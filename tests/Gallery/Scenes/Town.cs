/*
 * Places the town and then its NPCs in three rows of four, from the index alone: entry 5 has
 * column 1 and row 1, so it stands at x -1.7 and z -13.8. Entries 0, 3, 6 and 9 talk.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The town with its NPCs, seen from the gate.</summary>
public sealed class Town : WorldScene
{
    static readonly string[] s_people = ["mira", "toben", "ansel", "wenna", "orrin", "lisbet", "davo", "sanna", "hale", "ilse", "perrin", "old_wyn"];

    public override float Seconds => 4;

    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(.2f, 2.25f, -25.4f), new(1, 3.3f, 0), 47);
        for (int i = 0; i < s_people.Length; i++)
            Unit($"npc/{s_people[i]}/{s_people[i]}_ingame", world, new((i % 4 - 1.5f) * 3.4f, 0, -17 + i / 4 * 3.2f), i * 67,
                i % 3 == 0 ? "talk" : "standing_idle01");
    }
}
