using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "abyss" from the top of its stairs, with its boss below.</summary>
public sealed class Abyss() : CellarScene("abyss")
{
    protected override void People(Node world)
    {
        Foes.Foe("plumber", world, Round(215, 3.4f, -12), 226, "idle01", 2.3f / 5.2f);
        Hero(JobType_e.Sorceress, true, 1, world, Round(5, 17, 0), 24, "standing_idle01", .2f);
        Hero(JobType_e.Warrior, false, 1, world, Round(61, 16.9f, -1.38f), 50, "standing_idle01", 1.1f);
        Look(world, Round(30, 19.4f, 7.8f), Round(200, 1, -7.9f), 68);
    }
}
