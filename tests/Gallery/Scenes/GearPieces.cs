namespace Ardo.Gallery.Scenes;

/// <summary>The twelve costume pieces that are sold one by one: four hats, four coats, two pairs of shoes, two pairs of wings.</summary>
public sealed class GearPieces : Gear
{
    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(0, 1.80f, -15.7f), new(0, 1.40f, -10), 38);
        string[] clips = ["talk", "standing_idle01", "gesture_wave", "standing_idle01", "standing_idle01", "standing_idle01"];
        for (int i = 0; i < 6; i++)
        {
            bool winged = i is 1 or 4;
            int number = i switch { 0 => 5, 2 => 6, 3 => 7, 5 => 8, 1 => 8, _ => 6 };
            float x = (i - 2.5f) * 1.05f;
            Node body = Plain(female: i is 1 or 2 or 5, winged ? 7 : number, winged ? 13 - number : number, winged ? 7 : number, world,
                new(x, 0, winged ? -9.4f : -10.4f), winged ? 188 : 5 * x);
            Pose(body, clips[i], .3f + .2f * i);
            if (winged) Hold(body, "bip001 spine1", i == 1 ? "wing/leaf_wings/leaf_wings_ingame" : "wing/moon_wings/moon_wings_ingame", "idle01");
        }
    }
}
