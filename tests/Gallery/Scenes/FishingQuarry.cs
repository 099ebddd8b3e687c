/*
 * Freezes a warrior in the strike, while the rod and the fishing spot get clips of their own.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>A character fishes in "copperdeep" at the moment of a bite.</summary>
public sealed class FishingQuarry() : PlaceScene("copperdeep", "noon")
{
    public override float Seconds => 1.3f;

    protected override void People(Node world)
    {
        Look(world, new(-5.6f, 3.2f, 5.4f), new(-13, 0, 9.6f), 52);
        Node angler = Person(JobType_e.Warrior, female: false, weapon: 1, world, new(-9.4f, 0, 8.8f), 100);
        // Only the angler is posed; the rod starts "fishing_end", and Seconds decides how far it
        // gets.
        Hold(Pose(angler, "fishing_strike", .3f), "dummy_lhand", "pc/common/fishing/flyrod", "fishing_end");
        Unit("gimmick/fishing_spot/fishing_spot_ingame", world, new(-12.8f, -.35f, 9.3f), 0, "open");
    }
}
