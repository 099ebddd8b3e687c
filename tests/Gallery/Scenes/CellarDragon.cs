/*
 * Shows the paper dragon in its attack behind two heroes, who stand nearer to the camera.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "wyrmhold" with its boss, the paper dragon.</summary>
public sealed class CellarDragon() : CellarScene("wyrmhold")
{
    protected override void People(Node world)
    {
        // CellarAttacks uses the same 1.18 seconds for the warning; as a quotient it is about .44.
        Foes.Foe("paper_dragon", world, new(2.4f, 0, 3.4f), 58, "attack01", 1.18f / 2.7f);
        Hero(JobType_e.Archer, false, 1, world, new(-3.4f, 0, -3.8f), 210, "standing_idle01", .4f);
        Hero(JobType_e.Assassin, true, 1, world, new(3.4f, 0, -4.8f), 160, "run", .3f);
        Look(world, new(-1.8f, 2.3f, -11.4f), new(.9f, 4.4f, 6), 62);
    }
}
