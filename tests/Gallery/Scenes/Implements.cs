/*
 * Gives each of five characters a tool, flag, pair of wings or chair, and shows three world
 * objects in pairs in front of them. Fill creates everything in one pass; Hold attaches an item to
 * a named bone or dummy of the character.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Tools, wings and chairs on characters, and in front of them objects of the world before and after use.</summary>
public sealed class Implements : FigureScene
{
    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 2.6f, -7.2f), new(0, 1, 0), 40);
        Node At(int i, float yaw) => Person(Jobs[i], female: i % 2 == 1, weapon: 1, world, new((i - 2) * 1.7f - .9f, 0, 1.4f), yaw);
        Hold(Pose(At(0, -70), "mining", .66f), "dummy_lhand", "pc/common/pickax/pickax", "");
        Hold(At(1, 60), "dummy_flag", "pc/common/flag02/flag02", "idle01");
        Hold(At(2, 160), "bip001 spine1", "wing/leaf_wings/leaf_wings_ingame", "idle01");
        // The chair is a child of the posed character, so its place is relative to that character
        // and not to the world.
        Unit("pc/common/chair/chair", Pose(At(3, -40), "chair01", 0), default, 0, "");
        Hold(Pose(At(4, -80), "fishing_idle", 0), "dummy_lhand", "pc/common/fishing/flyrod", "fishing_idle");
        string[] things = ["emberbloom", "ore", "brazier"];
        for (int i = 0; i < things.Length * 2; i++)
        {
            Node thing = Unit($"gimmick/{things[i / 2]}/{things[i / 2]}_ingame", world, new((i - 2.5f) * 1.25f, 0, -1.4f), 0, "idle01");
            // i / 2 picks the object and the odd copy is opened: 0 and 1 are "emberbloom" closed
            // and open.
            if (i % 2 == 1) Pose(thing, "open", 9);
        }
    }
}
