namespace Ardo.Gallery.Scenes;

/// <summary>Farm beds with all crops in their growth steps, and in front of them the plants and ores that can be gathered.</summary>
public sealed class Gardens : WorldScene
{
    static readonly string[] s_crops = ["lantern_bean", "whistle_pea", "ember_pumpkin", "moon_cabbage", "blue_barley", "sneeze_pepper",
        "sleepy_onion", "sunday_rose"];

    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Look(world, new(0, 4.1f, -6.2f), new(0, .2f, .1f), 50);
        // All crops in the last growth step, and in front of them one crop in each of its steps.
        for (int i = 0; i < s_crops.Length; i++) Bed(world, s_crops[i], 3, new((i % 4 - 1.5f) * 2.5f, 0, (i / 4 * 2) + .8f));
        for (int age = 1; age <= 3; age++) Bed(world, s_crops[2], age, new((age - 2) * 2.5f, 0, -1.2f));
        string[] wild = ["paper_reed", "glowberry", "copper_ore", "blue_salt"];
        for (int i = 0; i < wild.Length; i++) Unit($"gimmick/{wild[i]}/{wild[i]}_ingame", world, new((i - 1.5f) * 1.9f, 0, -3.2f), 0, "idle01");
    }

    static void Bed(Node world, string crop, int age, Vector3 place)
    {
        Unit("gimmick/bed/bed_ingame", world, place, 0, "idle01");
        Unit($"crop/{crop}/{crop}", world, place, 0, $"step0{age}");
    }
}
